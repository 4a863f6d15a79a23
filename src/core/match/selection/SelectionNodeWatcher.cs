using vrk.core.startup;

namespace vrk.core.match.selection;

/// <summary>Has a command for each step of a choice at which the player is, one after the other.</summary>
public abstract class SelectionNodeWatcher : Component
{
    private Selection selection = null!;
    private ISelectionNode? currentNode;

    [Authored]
    private bool logging = true;

    public SelectionCommand CurrentCommand { get; private set; } = null!;

    /// <summary>Whether anything is shown of a choice.</summary>
    public bool InSelection => CurrentCommand is not NullSelectionCommand { InIdle: true };

    protected override void OnStarted()
    {
        selection = Selection.Get();
        run(new NullSelectionCommand(new(Previous: null, IsBack: false)));
    }

    protected override void OnFrame()
    {
        var node = selection.CurrentChoice;

        if (node == currentNode || !CurrentCommand.InIdle)
        {
            return;
        }

        var previous = CurrentCommand;
        run((node is null ? null : create(node.Kind, new(previous, node.Parent != currentNode))) ?? new NullSelectionCommand(new(previous, IsBack: false)));
        currentNode = node;

        if (logging)
        {
            Log.Info(
                $"SelectionNodeCommandFactory: switching from {previous.GetType().Name} to {CurrentCommand.GetType().Name} because {node?.Kind ?? "[null]"}");
        }
    }

    /// <returns>Null if there is nothing to be shown for that kind of choice.</returns>
    protected abstract SelectionCommand? create(string kind, SelectionCommand.Change change);

    private void run(SelectionCommand command)
    {
        CurrentCommand = command;
        CommandUtil.Execute(command);
    }
}

/// <summary>Subclasses say by a table which command a choice has.</summary>
public abstract class SelectionNodeCommandFactory : SelectionNodeWatcher
{
    protected abstract IReadOnlyDictionary<string, Func<SelectionCommand.Change, SelectionCommand>> Factories { get; }

    protected override SelectionCommand? create(string kind, SelectionCommand.Change change) => Factories.GetValueOrDefault(kind)?.Invoke(change);
}

/// <summary>Commands say by a <see cref="FlavoredClassAttribute"/> for which kinds of choices they are.</summary>
public sealed class FlavoredSelectionNodeCommandFactory : SelectionNodeWatcher
{
    protected override SelectionCommand? create(string kind, SelectionCommand.Change change) => FlavoredClassFactory.Create<SelectionCommand>([kind], change);
}
