using System.Collections;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Makes an input context for its object while it is enabled, from a frame later on. Screens are on layer 0, their dialogs on layer 1 and
/// prompts on the layers above.
/// </summary>
public abstract class CreateInputContext : Component
{
    [Authored]
    private List<Selectable> initialSelectionPriority = [];

    [Authored]
    private List<InputAction> inputActions = [];

    [Authored]
    private bool suppressGlobalInput;

    /// <inheritdoc cref="InputContext.OwnInputs"/>
    [Authored]
    private string[] ownInputs = [];

    [Authored]
    private bool useRectlessNavigation;

    [Authored]
    private bool followsRows;

    [Authored]
    private int layer;

    private InputContext? context;
    private InputContextManager? manager;

    public virtual int Layer => layer;

    /// <summary>Whether another context has the keys, after this one has had its turn.</summary>
    private protected bool IsCovered => context is not null && manager.Exists() && manager.ActiveContext != context;

    protected abstract List<Selectable> availableSelectables { get; }

    protected virtual List<Selectable> prioritizedSelectables => initialSelectionPriority;

    /// <summary>Has keys begin at a control that was not there when the template was written.</summary>
    public void BeginAt(Selectable control)
    {
        initialSelectionPriority.RemoveAll(one => !one.Exists() || one == control);
        initialSelectionPriority.Insert(0, control);
    }

    /// <summary>Takes the context to another layer.</summary>
    public void UpdateContextLayer(int newLayer)
    {
        layer = newLayer;

        if (ActiveAndEnabled)
        {
            close();
            open();
        }
    }

    protected override void OnEnabled() => open();

    protected override void OnDisabled() => close();

    /// <summary>Brings the lists up to date, when the context is on the stack.</summary>
    protected virtual void dirtyUpdate()
    {
    }

    private void open()
    {
        StartTask(push(new InputContext(
            availableSelectables, prioritizedSelectables, inputActions, suppressGlobalInput, useRectlessNavigation, followsRows, Layer)
        {
            OwnInputs = ownInputs,
        }));
    }

    private void close()
    {
        StopTasks();

        if (context is not null && manager.Exists())
        {
            manager.RemoveContext(context);
        }

        (context, manager) = (null, null);
    }

    private IEnumerator push(InputContext made)
    {
        yield return null;
        manager = EventSystem.Current!.GetComponentOrThrow<InputContextManager>();
        context = made;

        // What has come meanwhile is there to begin with.
        dirtyUpdate();
        manager.AddContext(made);
    }
}
