/*
 * Writes the title of a game into the Text beside it. dirtyUpdate picks a finder by the mode, and
 * each finder looks in the context for a name. When one is missing at any step the finder returns
 * null, and the label falls back to a general title for the mode.
 */
using vantrel.campaigns;
using vantrel.cards;
using vantrel.context;
using vantrel.data;
using vantrel.tournaments;
using vantrel.tournaments.data;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.decks.select;

/// <summary>Says what a game is played for: campaigns, the rounds of tournaments and friends by their names, anything else by its kind.</summary>
public sealed class GameModeLabel : VersionedSubscriber<GameModeData>
{
    protected override void dirtyUpdate()
    {
        var name = Model!.Mode switch
        {
            GameModes.Campaign or GameModes.Story => findCampaign(),
            GameModes.Event => findRound(),
            GameModes.Challenge => findOpponent(),
            _ => null,
        };

        // Ranked has no finder, so its key is gameMode.select.ranked.title. A campaign without a
        // name gets gameMode.select.campaign.title.
        this.GetComponentOrThrow<Text>().Value = string.IsNullOrEmpty(name) ? L.LT($"gameMode.select.{Model.Mode.ToString().ToLowerInvariant()}.title") : name;
    }

    /// <summary>
    /// Null without a context, for a campaign ID that the provider doesn't have, or without a
    /// NameLookup.
    /// </summary>
    private static string? findCampaign() =>
        AdvancedCampaignContext.Find() is { } context && Finder.FindOrThrow<AdvancedCampaignProvider>().All.TryGetValue(context.CampaignID, out var campaign)
            ? campaign.TryGetOne<NameLookup>()?.Name
            : null;

    private static string? findRound() =>
        ContextObjectUtil.GetContextObject(TournamentContext.ContextName) is { } context
            ? context.TryGetOne<TournamentDescriptionData>()?.GetRound(context.TryGetOne<TournamentContext>()?.RoundID).Title?.DisplayText
            : null;

    /// <summary>
    /// Null has to stay null here: put into the text, it would no longer lead to the general title.
    /// </summary>
    private static string? findOpponent()
    {
        var name = ContextObjectUtil.GetContextObject(BaseSelectDeck.ContextName)?.TryGetOne<NameLookup>()?.Name;
        return name is null ? null : L.LT("gameMode.select.challenge.against", name);
    }
}
