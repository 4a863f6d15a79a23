using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.match.input;

/// <summary>Tells the playmat's input, while there is one, which card the control on its object stands for.</summary>
public sealed class RegisterEntitySelectable : Subscriber<EntityComponent>
{
    private CreatePlaymatInputContext? playmatInputContext;

    /// <summary>A view that was put away comes back for the same card or for another one.</summary>
    protected override void onEnable() => register();

    protected override void modelChanged() => register();

    protected override void onDisable() => unregister();

    private void register()
    {
        unregister();

        if (ActiveAndEnabled && Model is { } card && Finder.TryFind(out playmatInputContext))
        {
            playmatInputContext.RegisterEntitySelectable(GetComponent<Selectable>()!, card);
        }
    }

    private void unregister()
    {
        if (playmatInputContext.Exists())
        {
            playmatInputContext.UnregisterEntitySelectable(GetComponent<Selectable>()!);
        }
    }
}
