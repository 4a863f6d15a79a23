using System.Collections;
using vantrel.context;
using vantrel.data;
using vantrel.decks.edit.filters;
using vantrel.navigation;

namespace vantrel.collection.preview;

/// <summary>Shows the player some cards on a screen of their own, and ends once they have left it.</summary>
/// <param name="title">A text or its key.</param>
/// <param name="subtitle">Says more; empty for nothing.</param>
/// <param name="preview">How they are shown.</param>
/// <param name="filters">Each lets through what is shown.</param>
public class GoToCardPreviewCommand(string title, string subtitle, CardPreviewContext preview, params DeckEditFilterData[] filters) : Command
{
    /// <summary>The player has gone somewhere else from there.</summary>
    public bool WasLeft { get; private set; }

    /// <summary>The screen.</summary>
    protected virtual VtrScenes scene => VtrScenes.CardPreview;

    protected override IEnumerator execute()
    {
        ContextObjectUtil.CleanupContextObject(CardPreviewContext.ContextName, warnIfMissing: false);
        var context = ContextObjectUtil.CreateContextObject(CardPreviewContext.ContextName);
        context.Add(preview, new BasicName(L.LT(title)), new BasicDescription(L.LT(subtitle)));
        context.Add(filters);

        try
        {
            var visit = new VisitScreen(scene, () => preview.IsDone);
            yield return visit;
            WasLeft = visit.WasLeft;

            if (preview is { IsDone: true, ReturnScene: { } next })
            {
                yield return new SceneTransition(next);
            }
        }
        finally
        {
            // Another one may have taken its place.
            ContextObjectUtil.CleanupContextObject(CardPreviewContext.ContextName, context);
        }
    }
}
