/*
 * Turns a client's request for a single player match into one of the match situations. Find
 * compares the requested identifier with the one derived from each situation's name. A match that
 * the content describes is taken from there; any other is parsed from its written form and given a
 * computer opponent.
 */
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.cards;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.solitaire;
using vantrel.server.matches.telling;

namespace vantrel.server.situations;

/// <summary>All situations that lead into a match can also be asked for, by the identifier of their name. Nothing depends on them.</summary>
internal sealed class SituationsToPlay : Solitaires
{
    /// <summary>What clients call the ways to play, where matches call them otherwise.</summary>
    private static readonly Dictionary<string, string> features = new()
    {
        ["Casual"] = "Versus",
        ["Challenge"] = "FriendChallenge",
        ["Expedition"] = "Versus",
        ["Gauntlet"] = "Survival",
        ["Ranked"] = "Versus",
        ["Story"] = "MicroCampaign",
    };

    public override Solitaire? Find(LocalServer server, Account account, VantrelRequestSinglePlayerMatch request)
    {
        // Renaming a situation's class changes its name, and with it the identifier that clients
        // must send.
        if (Situation.All.Values.OfType<MatchSituation>().FirstOrDefault(one => StableID.Of(one.Name) == request.SolitaireID) is not { } situation)
        {
            return null;
        }

        // Has to come before parsing: a match like "lamp 1" is a name to look up, not a written
        // setup.
        if (server.Content.Get<OwnMatches>().Named(situation.Match) is { } own)
        {
            return own.Solitaire(server.Cards.Set);
        }

        var (cards, setup) = (server.Cards, MatchRecord.Parse(situation.Match, server.Cards.Set).Setup);
        // A mode without an entry in the table keeps its own name as the feature: "Gauntlet"
        // becomes "Survival", but "Demo" stays "Demo".
        var mode = request.MatchOptions.GetValueOrDefault("ClientGameMode", "Demo");
        return new Solitaire(setup, new Purpose(features.GetValueOrDefault(mode, mode))
        {
            Options = new Dictionary<string, string> { ["SolitaireID"] = $"{request.SolitaireID}", ["RetryCommand"] = request.Write() },
            IsTrial = true,
        })
        {
            Opponent = Participants.Computer(cards.Set, Participants.PersonOf(account, cards), setup) with { Words = situation.Words },
            Mode = mode is Game.Ranked or Game.Expedition ? mode : Game.Casual,
        };
    }
}
