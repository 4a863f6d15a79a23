using System.Collections.Concurrent;
using vantrel.server.sessions;

namespace vantrel.server.conversations.featureSwitches;

/// <summary>
/// The parts of the game that the server switches on and off. A part is open once the server has its side of it; add its
/// name here then.
/// </summary>
internal sealed class Features(LocalServerSettings settings)
{
    /// <summary>Players are asked to rate the game for others, whom nothing reaches of a server that is the player's own.</summary>
    private const string rating = "ratethisapppromptfeature";

    private static readonly string[] ready =
    [
        "cachedmessagesfeature",
        "campaignfeature",
        "challengedeckchoicefeature",
        "cloudprefsfeature",
        "cruciblefeature",
        "draftfeature",
        "eventfeature",
        "forgefeature",
        "gauntletfeature",
        "leaguefeature",
        "newmarketrules",
        "friendreferralfeature",
        "privacypolicyfeature",
        "profilefeature",
        "quilbytefeature",
        "rankedexpedition",
        rating,
        "puzzlefeature",
        "rankedmatchfeature",
        "socialfeature",
        "storefeature",
        "swipeattackallfeature",
        "tournamentsv2",
        "unrankedmatchfeature",
        "winstreakfeature",

        // The forms of decks, sets and formats that the server speaks.
        "serverdataversion1_47",
        "serverdataversion1_48",
        "serverdataversion1_49",
        "serverdataversion1_51",
        "serverdataversion1_52",
    ];

    private readonly ConcurrentDictionary<string, bool> states = new(
        ready.Select(name => KeyValuePair.Create(name, name != rating || !settings.IsPlayersOwn)));

    public Feature[] Named(bool open) =>
        [.. states.Where(state => state.Value == open).Select(state => new Feature(state.Key)).OrderBy(feature => feature.FeatureName, StringComparer.Ordinal)];

    public bool IsOpen(string name) => states.GetValueOrDefault(name);

    /// <summary>Tells the clients, each for its own kind.</summary>
    public void Switch(string name, bool open, IEnumerable<Session> sessions)
    {
        states[name] = open;

        foreach (var session in sessions.Where(session => session.Stage == Stage.SignedIn))
        {
            session.Send(open
                ? new FeatureIsOpen(new Feature(name), session.Platform)
                : new FeatureIsClosed(new Feature(name), "feature.closed", session.Platform));
        }
    }
}
