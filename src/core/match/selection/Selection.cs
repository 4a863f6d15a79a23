using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vrk.core.match.selection;

/// <summary>Holds what the server asks the player at the moment. It ends with the answer, before the server confirms it.</summary>
public sealed class Selection : Component
{
    private readonly OrderedDictionary<Type, Responders> choiceResponders = [];
    private ISelectionNodeFactory factory = new SelectionNodeFactory();

    /// <summary>Raised before the first step is entered.</summary>
    public event Action<ISelectionRoot>? SelectionBegan;

    public event Action<ISelectionRoot>? SelectionEnded;

    /// <summary>Writes every step into the log.</summary>
    [Authored]
    public bool Logging { get; set; }

    /// <summary>Null while nothing is asked.</summary>
    public SelectionMessage? OfferMessage { get; private set; }

    /// <inheritdoc cref="OfferMessage"/>
    public ISelectionRoot? CurrentOffer { get; private set; }

    /// <summary>The step at which the player is; null while nothing is asked.</summary>
    public ISelectionNode? CurrentChoice => CurrentOffer?.Current;

    public static Selection Get() => Finder.FindOrThrow<Selection>();

    /// <summary>Gives the making of all later choices to another factory.</summary>
    public void OverrideFactory(ISelectionNodeFactory other) => factory = other;

    /// <summary>The player has to choose. By the end of this call the choice can be over, where only one answer was possible.</summary>
    public void BeginOffer(SelectionMessage offer)
    {
        if (CurrentOffer is not null)
        {
            throw new InvalidOperationException("Only one selection may be offered at one time.");
        }

        var root = factory.GetSelection(offer);
        OfferMessage = offer;
        CurrentOffer = root;
        root.OnSelectionSent += EndOffer;
        root.OnChoiceEntered += respond;
        SelectionBegan?.Invoke(root);
        root.Enter(fromCancel: false);

        if (CurrentOffer == root)
        {
            respond(root);
        }
    }

    /// <summary>Nothing is asked any more.</summary>
    public void EndOffer()
    {
        if (CurrentOffer is not { } root)
        {
            return;
        }

        root.Close();
        SelectionEnded?.Invoke(root);
        root.OnSelectionSent -= EndOffer;
        root.OnChoiceEntered -= respond;
        OfferMessage = null;
        CurrentOffer = null;
    }

    /// <summary>Calls back whenever a step of the type, or of a derived one, is entered.</summary>
    public void RegisterResponder<T>(Action<T> responder)
        where T : class
    {
        if (!choiceResponders.TryGetValue(typeof(T), out var responders))
        {
            choiceResponders.Add(typeof(T), responders = new Responders<T>());
        }

        ((Responders<T>)responders).Callbacks += responder;
    }

    public void UnregisterResponder<T>(Action<T> responder)
        where T : class
    {
        var responders = (Responders<T>)choiceResponders[typeof(T)];
        responders.Callbacks -= responder;

        if (responders.Callbacks is null)
        {
            choiceResponders.Remove(typeof(T));
        }
    }

    private void respond(ISelectionNode node)
    {
        if (Logging)
        {
            Log.Info($"Entering a '{node.GetType().Name}' selection node.");
        }

        // They come and go while others are called.
        foreach (var responders in choiceResponders.Values.ToArray())
        {
            responders.Respond(node);
        }
    }

    private abstract class Responders
    {
        public abstract void Respond(ISelectionNode node);
    }

    private sealed class Responders<T> : Responders
        where T : class
    {
        public Action<T>? Callbacks { get; set; }

        public override void Respond(ISelectionNode node)
        {
            if (node is T choice)
            {
                Callbacks?.Invoke(choice);
            }
        }
    }
}
