using vantrel.campaigns;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.match;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>Warns the player whenever their deck gets smaller and little of it is left.</summary>
public sealed class DeckMeshVisibilityController : VersionedSubscriber<EntityComponent>
{
    private const string LOW_CARDS = "message.prompt.lowcards";
    private const string NO_CARDS = "message.prompt.nocards";

    [Authored]
    private Animator messagePrompt = null!;

    [Authored]
    private Text messageText = null!;

    [Authored("lowCountThreshold")]
    private int LowCountThreshold = 10;

    private int shownCount = int.MaxValue;

    /// <summary>Whether the match goes by a script or has to be won at once. Nobody comes to the end of a deck there.</summary>
    private static bool isShort => (Finder.TryFind(out CurrentMatch? match) && match.Mode == GameModes.Puzzle)
        || (Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns.InTutorialMatch);

    protected override ulong version => base.version + Model!.GetAttribute(VantrelAttributes.NumChildren).Version;

    protected override void dirtyUpdate()
    {
        var count = EntityUtil.CountCards(Model!);
        var isLow = count <= LowCountThreshold && !isShort;
        messagePrompt.SetBool("DeckLowHint", isLow);

        if (isLow && count < shownCount)
        {
            messageText.Value = count > 0 ? L.LT(LOW_CARDS, count) : L.LT(NO_CARDS);
            messagePrompt.SetTrigger("Show");
        }

        shownCount = count;
    }
}
