using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.sessions;

namespace vantrel.server.conversations.featureSwitches;

/// <summary>
/// The parts of the game that the server switches on and off. A part is open once the server has its side of it; add its
/// name here then. While it is closed nothing new begins there: no match, no run and no purchase, whatever a client asks for. What players have stays
/// theirs, and they can end what they are in.
/// </summary>
internal sealed class Features(LocalServer server)
{
    /// <summary>What players read who want something of a part that is closed.</summary>
    public const string Closed = "landing.closed";

    /// <summary>The older kind of tournaments.</summary>
    public const string OlderEvents = "OlderEvent";

    private const string campaigns = "campaignfeature";
    private const string ranked = "rankedmatchfeature";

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

        // The forms of decks, sets and formats that the server speaks, and its rules for decks, beside which it knows no older ones.
        "newmarketrules",
        "serverdataversion1_47",
        "serverdataversion1_48",
        "serverdataversion1_49",
        "serverdataversion1_51",
        "serverdataversion1_52",
    ];

    /// <summary>
    /// To which part something belongs that isn't called like it: what matches are played for, and the queues of those that are played for nothing
    /// else. Null for what is always open.
    /// </summary>
    private static readonly Dictionary<string, string?> parts = new()
    {
        ["ChapterBattle"] = campaigns,
        ["Demo"] = null,
        ["Event"] = "tournamentsv2",
        ["Expedition"] = "rankedexpedition",
        ["MicroCampaign"] = campaigns,
        [OlderEvents] = "eventfeature",
        ["Survival"] = "gauntletfeature",
        ["VantrelOneVsOne"] = ranked,
        ["VantrelOneVsOneCasual"] = "unrankedmatchfeature",
        ["VantrelOneVsOneDemo"] = null,
        ["VantrelOneVsOneExpedition"] = ranked,
        ["VantrelSinglePlayer"] = null,

        // Who has agreed to play gets to their match. Nobody can be asked while friends are closed.
        ["FriendChallenge"] = null,

        // By the queue, or only to try something.
        ["Versus"] = null,
    };

    private readonly ConcurrentDictionary<string, bool> states = new(
        ready.Select(name => KeyValuePair.Create(name, name != rating || !server.Settings.IsPlayersOwn)));

    public Feature[] Named(bool open) =>
        [.. states.Where(state => state.Value == open).Select(state => new Feature(state.Key)).OrderBy(feature => feature.FeatureName, StringComparer.Ordinal)];

    public bool IsOpen(string name) => states.GetValueOrDefault(name);

    /// <summary>Whether nothing of the kind begins now.</summary>
    /// <param name="what">What a match is played for or the queue for it, a kind of run, or the part of the game itself, without "feature".</param>
    public bool IsClosed(string what) => partOf(what) is { } part && !IsOpen(part);

    /// <summary>The same for one player. Their introduction goes on, since new players have nothing else.</summary>
    public bool IsClosed(string what, Account account) =>
        IsClosed(what) && !(partOf(what) == campaigns && !Progress.IsIntroduced(account, server));

    /// <summary>Refuses whoever wants something new of what is closed.</summary>
    /// <exception cref="RefusedException">It is closed.</exception>
    public void Expect(string what)
    {
        if (IsClosed(what))
        {
            throw new RefusedException(Closed);
        }
    }

    /// <summary>Tells the clients, each for its own kind.</summary>
    public void Switch(string name, bool open, IEnumerable<Session> sessions)
    {
        states[name] = open;

        foreach (var session in sessions.Where(session => session.Stage == Stage.SignedIn))
        {
            session.Send(open
                ? new FeatureIsOpen(new Feature(name), session.Platform)
                : new FeatureIsClosed(new Feature(name), Closed, session.Platform));
        }
    }

    private static string? partOf(string what) => parts.TryGetValue(what, out var part) ? part : $"{what}feature".ToLowerInvariant();
}
