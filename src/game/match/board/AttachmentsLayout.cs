using vantrel.cards;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.board;

/// <summary>
/// Cards that are attached to a unit or a player go with it. Nothing is drawn of them but what its view shows, where players can look at them as at
/// any other card.
/// </summary>
public sealed class AttachmentsLayout : BoardRequester
{
    private AnimationMatchData match = null!;

    protected override void start() => match = Finder.FindOrThrow<AnimationMatchData>();

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (!match.Initialized)
        {
            return;
        }

        foreach (var (_, host) in match.Entities!.All)
        {
            if (host.Children.Count > 0 && host.Introduced && cards.TryGetValue(host.Composition!, out var shown) && shown.Show && isHost(host))
            {
                place(host, shown, cards);
            }
        }
    }

    private static bool isHost(EntityComponent entity) =>
        EntityUtil.IsPlayer(entity) || (CardUtil.IsCard(entity) && !CardUtil.IsCard(entity.Parent) && !EntityUtil.IsPlayer(entity.Parent));

    private void place(EntityComponent host, VisibilityConfiguration shown, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        for (var i = 0; i < host.Children.Count; i++)
        {
            if (CardUtil.IsCard(host.Children[i]) && host.Children[i].Composition is { } card)
            {
                setVisibility(cards, card, shown.Transform, visible: false);
                applyMOZConfig(((VantrelConfiguration)cards[card]).MOZConfig!);
            }
        }
    }
}
