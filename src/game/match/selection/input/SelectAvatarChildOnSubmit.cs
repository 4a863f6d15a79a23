using vantrel.match.dialogs;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.engine.ui;

namespace vantrel.match.selection.input;

/// <summary>Has keys and gamepads do with a player's relic what a click does: they choose it, or read it with the others.</summary>
public sealed class SelectAvatarChildOnSubmit : Subscriber<EntityComponent>, ISubmitHandler
{
    public void HandleSubmit(UiEvent data)
    {
        data.Use();

        if (Model is not { Parent: { } player } relic)
        {
            return;
        }

        if (SelectableEntities.IsMeant(relic, Selection.Get().CurrentOffer))
        {
            Finder.FindOrThrow<PlaymatInput>().Submit(relic);
        }
        else if (Finder.TryFind(out RevealDialogInstantiator? dialogs))
        {
            dialogs.OpenAvatarChildrenReveal(player);
        }
    }
}
