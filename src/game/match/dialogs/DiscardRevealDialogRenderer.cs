using vantrel.match.selection.input;
using vrk.core.match;

namespace vantrel.match.dialogs;

/// <summary>Lists cards to look at, and lets the player use those that they can use now.</summary>
internal sealed class DiscardRevealDialogRenderer : DialogContent
{
    private readonly PlaymatInput input = Finder.FindOrThrow<PlaymatInput>();
    private readonly IReadOnlyList<EntityComponent> cards;
    private readonly IReadOnlyList<int>? counts;
    private readonly bool[] canUse;

    /// <param name="title">What they are.</param>
    /// <param name="entities">All of them.</param>
    /// <param name="grouping">Which of them are shown; null for all.</param>
    public DiscardRevealDialogRenderer(string title, IReadOnlyList<EntityComponent> entities, IRevealDialogEntityDisplayOverride? grouping = null)
    {
        (Title, cards) = (title, entities);

        if (grouping is not null)
        {
            grouping.GetDisplayedEntitiesAndStackCounts(entities, out var displayed, out var stacks);
            (cards, counts) = (displayed, stacks);
        }

        canUse = [.. cards.Select(input.CanUse)];
    }

    public override string Title { get; }

    public override bool IsQuestion => canUse.Contains(true);

    public override bool MayClose => true;

    public override IReadOnlyList<ChoiceOption.Option> FindOptions() =>
        [.. cards.Select((card, index) => new ChoiceOption.Option(card.Composition, Count: counts?[index] ?? 1, Selectable: canUse[index] || !IsQuestion))];

    public override void Choose(int index)
    {
        Finder.FindOrThrow<RevealDialogInstantiator>().CloseCardList();
        input.Submit(cards[index]);
    }
}
