using System.Collections;
using vantrel.match.flow;
using vantrel.match.selection.pickers;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.display;

/// <summary>Shows a card while the player says whether it goes on top of their deck or below it, and then lets it go there.</summary>
public sealed class TopBottomChoiceDisplayCommand : CustomChoiceResponseDisplayCommand
{
    private readonly ISelectionRoot question;
    private readonly TemporallyEnforcedCommand show;
    private readonly TemporallyEnforcedCommand toTop;

    /// <summary>Null for a card that is in the match: the server moves it.</summary>
    private readonly TemporallyEnforcedCommand? toBottom;

    public TopBottomChoiceDisplayCommand(IDetailedCustomChoice choice)
        : base(choice)
    {
        question = choice.Root;
        var (spot, deck) = (match.PresentScout ?? match.Player1.PresentOne!, match.Player1.Deck!);
        show = come(spot, spot.Children.Count + 1);
        toTop = isKnown ? come(deck) : go(deck);
        toBottom = isKnown ? null : go(deck, -1);
    }

    protected override IEnumerator intro()
    {
        showDrawn(false);
        yield return show;
    }

    protected override IEnumerator outro()
    {
        showDrawn(true);

        if (question.Current is ICustomChoice { Choices: var words } and ISingleIntegerChoice { SelectedNumber: { } chosen }
            && words[chosen].ID.Contains("top", StringComparison.OrdinalIgnoreCase))
        {
            yield return toTop;
        }
        else if (toBottom is not null)
        {
            TemporallyEnforcedCommandQueue.Find().Remove(toTop);
            yield return toBottom;
        }
    }

    /// <summary>What the player has just drawn may lie where the question stands.</summary>
    private static void showDrawn(bool visible)
    {
        if (Finder.TryFind(out OverrideDrawPileShowCards? drawn))
        {
            drawn.SetShowCards(visible);
        }
    }
}
