using vantrel.match.selection.input;
using vrk.core.data;
using vrk.core.match;

namespace vantrel.match.dialogs;

/// <summary>
/// Shows cards to look at, and lets the player use those that they can use now. It is a dialog of its own, so that one that asks something
/// stays as it is below.
/// </summary>
public sealed class CardList : Component
{
    [Authored]
    private ChoiceDialog dialog = null!;

    /// <summary>Lists the cards of a pile, the newest first.</summary>
    public void Open(string title, IEnumerable<EntityComponent> pile)
    {
        var input = Finder.FindOrThrow<PlaymatInput>();
        EntityComponent[] cards = [.. pile.Reverse()];
        var canUse = Array.ConvertAll(cards, input.CanUse);

        if (canUse.Contains(true))
        {
            open(title, cards, input.Submit, index => canUse[index]);
        }
        else
        {
            open(title, cards, choose: null, static _ => true);
        }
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

    private void open(string title, IReadOnlyList<EntityComponent> cards, Action<EntityComponent>? choose, Predicate<int> isSelectable) => dialog.Open(
        "",
        title,
        [.. cards.Select((card, index) => new ChoiceOption.Option(
            EntityUtil.IsPlayer(card) ? null : card.Composition, EntityUtil.IsPlayer(card) ? card.TryGetOne<NameData>()?.Name : null, Selectable: isSelectable(index)))],
        choose is null ? null : index =>
        {
            dialog.Close();
            choose(cards[index]);
        },
        mayClose: true);
}
