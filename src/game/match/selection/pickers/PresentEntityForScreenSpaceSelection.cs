using System.Collections;
using vantrel.cards.zoom;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.match.selection.pickers;

/// <summary>
/// Lifts the card that a question is about to a place of its own, from where the player can drag it. It stays there while the question is open.
/// </summary>
/// <param name="card">The card. It may still be on its way into the match.</param>
/// <param name="question">The question.</param>
/// <param name="place">Where to.</param>
/// <param name="from">Where the player has let go of it; null if it starts from where it lies.</param>
public sealed class PresentEntityForScreenSpaceSelection(EntityID card, ISelectionNode question, Transform place, GlobalTransform? from) : Command
{
    /// <summary>How long it is on its way, in seconds.</summary>
    private const float lerpTime = 0.5f;

    private readonly Selection selection = Selection.Get();
    private GlobalTransform start;
    private double startTime;
    private EntityComponent? entity;

    protected override IEnumerator execute()
    {
        while ((entity = AnimationMatchData.Find().Entities?.Find(card)) is null)
        {
            if (selection.CurrentChoice != question)
            {
                yield break;
            }

            yield return null;
        }

        if ((from ?? findPlace(entity)) is not { } known)
        {
            Log.Error($"Trying to animate {card} without a visibility configuration.");
            yield break;
        }

        (start, startTime) = (known, Time.Now);
        using var requester = new ObjectlessRenderRequester(show, (int)MatchCardLayer.UI);

        while (selection.CurrentChoice == question)
        {
            yield return null;
        }
    }

    private static GlobalTransform? findPlace(EntityComponent entity) =>
        Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.ClickAndDrag).GetValueOrDefault(entity.Composition!)?.Transform;

    private void show(Dictionary<DataComposition, VisibilityConfiguration> cards, DisposableRenderRequester requester)
    {
        // Once it is answered, the card is where the match has it.
        if (selection.CurrentChoice == question && cards.GetValueOrDefault(entity!.Composition!) is VantrelConfiguration shown)
        {
            (shown.Show, shown.Mode) = (true, DisplayMode.Detailed);
            (shown.MOZConfig!.Type, shown.MOZConfig.Position) = (MOZType.Replace, MOZPosition.PreferCenter);
            shown.Transform = GlobalTransform.Lerp(start, new GlobalTransform(place), (float)(Time.Now - startTime) / lerpTime);
        }
    }
}
