using vantrel.match.selection.input;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>
/// Shows cards to look at, and lets the player use those that they can use now. It is a dialog of its own, so that one that asks something
/// stays as it is below.
/// </summary>
public sealed class CardList : Component
{
    [Authored]
    private ChoiceDialog dialog = null!;

    /// <summary>Lists cards as they come.</summary>
    public void Open(string title, IReadOnlyList<EntityComponent> cards) => open(title, cards, counts: null);

    /// <summary>Lists the relics of a player. Those that are alike are one card.</summary>
    public void OpenAvatarChildrenReveal(EntityComponent player)
    {
        EntityComponent[] relics = [.. player.Children.Where(EntityUtil.IsCard)];
        var grouping = new RelicListDisplayOverride(Finder.TryFind(out Selection? selection) ? selection.CurrentChoice as IEntityListSelection : null);
        grouping.GetDisplayedEntitiesAndStackCounts(relics, out var displayed, out var counts);
        open(L.LT("playmat.relics.prompt.header", relics.Length), displayed, counts);
    }

    /// <summary>Asks which of several things the player means.</summary>
    public void Ask(string title, IReadOnlyList<EntityComponent> meant, Action<EntityComponent> choose) => open(title, meant, choose, static _ => true);

    /// <summary>Asks which of several things the player wants to do.</summary>
    public void Ask(string title, IReadOnlyList<ChoiceOption.Option> options, Action<int> choose) => dialog.Open(
        "",
        title,
        options,
        index =>
        {
            dialog.Close();
            choose(index);
        },
        mayClose: true);

    /// <returns>Whether it was open.</returns>
    public bool TryClose()
    {
        var wasOpen = dialog.IsOpen;

        if (wasOpen)
        {
            dialog.Close();
        }

        return wasOpen;
    }

    private void open(string title, IReadOnlyList<EntityComponent> cards, IReadOnlyList<int>? counts)
    {
        var input = Finder.FindOrThrow<PlaymatInput>();
        bool[] canUse = [.. cards.Select(input.CanUse)];

        if (canUse.Contains(true))
        {
            open(title, cards, input.Submit, index => canUse[index], counts);
        }
        else
        {
            open(title, cards, choose: null, static _ => true, counts);
        }
    }

    private void open(
        string title, IReadOnlyList<EntityComponent> cards, Action<EntityComponent>? choose, Predicate<int> isSelectable, IReadOnlyList<int>? counts = null) => dialog.Open(
        "",
        title,
        [.. cards.Select((card, index) => new ChoiceOption.Option(
            EntityUtil.IsPlayer(card) ? null : card.Composition, EntityUtil.IsPlayer(card) ? card.TryGetOne<NameData>()?.Name : ChoiceOption.CountOf(counts?[index] ?? 1), Selectable: isSelectable(index)))],
        choose is null ? null : index =>
        {
            dialog.Close();
            choose(cards[index]);
        },
        mayClose: true);
}
