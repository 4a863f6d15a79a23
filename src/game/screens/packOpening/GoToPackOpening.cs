using System.Collections;
using vantrel.context;
using vantrel.navigation;
using vantrel.store;
using vrk.core.data;

namespace vantrel.packOpening;

/// <summary>Leads the player to where packs are opened, and ends when they are done there or have gone elsewhere.</summary>
/// <param name="contextComponents">What says whose packs they are; without any they are the player's own. A product is the pack that comes first.</param>
public sealed class GoToPackOpening(params DataComponent[] contextComponents) : Command
{
    public const string ContextName = "PackOpeningContext";

    /// <summary>Whether there was nothing to open, or the player went elsewhere. Whoever leads them on does so only if not.</summary>
    public bool Canceled { get; private set; } = true;

    protected override IEnumerator execute()
    {
        var isOwn = Array.TrueForAll(contextComponents, static one => one is ProductData);

        if (isOwn && Finder.FindOrThrow<OpenPackModel>().OpenablePackCount == 0)
        {
            yield break;
        }

        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        var visit = new Visit();
        var context = ContextObjectUtil.CreateContextObject(ContextName);
        context.Add([visit, .. contextComponents.Select(static one => one.Clone())]);
        yield return new VisitScreen(VtrScenes.PackOpening, () => visit.IsDone);
        Canceled = !visit.IsDone;

        ContextObjectUtil.CleanupContextObject(ContextName, context);
    }

    /// <summary>Lets the screen say that the player is done.</summary>
    internal sealed class Visit : DataComponent
    {
        public bool IsDone { get; set; }
    }
}
