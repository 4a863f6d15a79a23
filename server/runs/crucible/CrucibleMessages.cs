/*
 * Answers what clients ask about crucibles and shapes what they are told. A player starts one,
 * picks a relic, plays, picks a pack after a win, and claims the rewards when it is over, or gives
 * up before. The requests find the run, leave its rules to Crucible and its storage and matches to
 * Runs, and mostly reply with CrucibleModeStatus, whose Status tells the client which step is
 * next. Refusals are thrown as RefusedException with the key of a text.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.conversations;
using vantrel.server.conversations.cachedData;
using vantrel.server.conversations.matchmaking;
using vantrel.server.decks;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.runs.crucible;

/// <summary>Asks with which heroes a crucible can begin.</summary>
internal sealed class VantrelGetCrucibleHeroes() : CachedDataRequest("AvailableCrucibleHeroes")
{
    /// <summary>
    /// The ID of the hero card that is sent here is what CrucibleModeStart expects back as HeroID.
    /// </summary>
    protected override IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content) =>
        [("all", new AvailableCrucibleHeroes([.. content.Get<CrucibleBook>().Heroes.Select(static hero => new HeroInfo(
            hero.Hero!.ID,
            new SerializableDeck(Guid.Empty, hero.Name, [], new() { [DeckPiles.General] = [.. hero.Cards.Select(static card => card.ID)] })))]))];
}

internal sealed record AvailableCrucibleHeroes([property: JsonPropertyName("Heroes")] HeroInfo[] Heroes);

internal sealed record HeroInfo([property: JsonPropertyName("HeroID")] Guid HeroID, [property: JsonPropertyName("HeroDeck")] SerializableDeck HeroDeck);

internal sealed record CrucibleModeRewards([property: JsonPropertyName("Rewards")] Dictionary<int, string[]> Rewards);

/// <summary>How the player's crucible stands.</summary>
/// <param name="Status">What there is to do in it.</param>
internal sealed record CrucibleModeStatus(
    [property: JsonPropertyName("Opponents")] RunOpponent[] Opponents,
    [property: JsonPropertyName("PlayerDeck")] SerializableDeck PlayerDeck,
    [property: JsonPropertyName("Losses")] int Losses,
    [property: JsonPropertyName("LivesRemaining")] int LivesRemaining,
    [property: JsonPropertyName("Status")] object Status)
{
    /// <summary>
    /// The order of the cases matters. A finished run comes first, whatever else it holds. Offered
    /// relics are known by their missing name and must be tested before the general case of open
    /// choices, which would fit them too. With no choice left, the next match is due. The relic is
    /// added to a copy of the piles, so the run itself keeps it apart from them. With 3 lives and 1
    /// loss, 2 remain.
    /// </summary>
    public static CrucibleModeStatus Of(Run run) => new(
        RunOpponent.Of(run),
        new SerializableDeck(
            run.ID,
            run.DeckName,
            [new(CardAttributes.DeckName, new LocalizableText(run.DeckName)), new(CardAttributes.UsesDeckName, true)],
            new(run.Piles) { [DeckPiles.Relics] = run.Relic == Guid.Empty ? [] : [run.Relic] }),
        run.LostTo.Count,
        run.Lives - run.LostTo.Count,
        run.IsOver ? new CrucibleCompleted("CrucibleCompleted", run.IsWon ? "Won" : "Lost")
            : run.Choices is [{ Name: null }, ..] ? new CruciblePicking(
                "CruciblePicking",
                new CrucibleChoice("CrucibleStartingRelicChoice", run.Choices.ToDictionary(static one => one.ID, static one => (object)one.Cards[0])))
            : run.Choices.Count > 0 ? new CruciblePicking("CruciblePicking", new CrucibleChoice(
                "CrucibleThemePackChoice",
                run.Choices.ToDictionary(static one => one.ID, static one => (object)new ThemedChoice($"crucible.pack.{one.Name}", [], one.Cards))))
            : new Named("CrucibleAwaitingNextGame"));
}

internal sealed record CrucibleCompleted(string Name, [property: JsonPropertyName("Result")] string Result);

internal sealed record CruciblePicking(string Name, [property: JsonPropertyName("Choice")] CrucibleChoice Choice);

/// <param name="Choices">By what the client names them.</param>
internal sealed record CrucibleChoice(string Name, [property: JsonPropertyName("Choices")] Dictionary<Guid, object> Choices);

/// <summary>
/// CrucibleModeStatus leaves Factions empty and makes CategoryName from the name of the pack.
/// </summary>
internal sealed record ThemedChoice(
    [property: JsonPropertyName("CategoryName")] LocalizableText CategoryName,
    [property: JsonPropertyName("Factions")] Color[] Factions,
    [property: JsonPropertyName("Cards")] Guid[] Cards);

[KeysAsWritten]
internal sealed record CrucibleModeOver(IReadOnlyList<Reward> Rewards) : Offer;

internal sealed record CrucibleModeError([property: JsonPropertyName("Msg")] LocalizableText Msg);

/// <summary>What clients want of a crucible. What can't be had they hear by an error.</summary>
internal abstract class CrucibleRequest : Request
{
    /// <summary>
    /// Makes a refusal such as "runs.none" a message of the crucible. CrucibleModePlayGame replaces
    /// this with one of its own.
    /// </summary>
    public override object Refuse(string reason) => new CrucibleModeError(reason);

    /// <summary>
    /// Returns a run or throws, so callers needn't test for null.
    /// </summary>
    protected static Run RunOf(Session session, Account account) => session.Server.Runs.Of(account, Crucible.Mode) ?? throw new RefusedException("runs.none");
}

internal sealed class CrucibleModeGetStatus : CrucibleRequest
{
    protected override void Answer(Session session, Account account) => session.Send(CrucibleModeStatus.Of(RunOf(session, account)));
}

/// <summary>Clients don't ask for a crucible that is closed, but whoever is in one can still end it.</summary>
internal sealed class TellClosedCrucible : Greeting
{
    /// <summary>
    /// Gives a status only if both hold: the mode is closed and the player has a run in it.
    /// </summary>
    public override object? MessageFor(Session session, Account account) =>
        session.Server.Features.IsClosed(Crucible.Mode.Feature) && session.Server.Runs.Of(account, Crucible.Mode) is { } run
            ? CrucibleModeStatus.Of(run)
            : null;
}

/// <summary>
/// Needs no run and so isn't a CrucibleRequest: the prizes come from the rules of the mode, and
/// players can look at them before they begin.
/// </summary>
internal sealed class CrucibleModeGetRewards : Request
{
    protected override void Answer(Session session, Account account) =>
        session.Send(new CrucibleModeRewards(RunPrizes.Of(account, Crucible.Mode, session.Server.Runs.RulesOf(Crucible.Mode))));
}

internal sealed class CrucibleModeStart : CrucibleRequest
{
    [JsonPropertyName("HeroID")]
    public required Guid HeroID { get; init; }

    /// <summary>
    /// One of the keys of Crucible.Difficulties, in exactly that spelling: "hard" is refused.
    /// </summary>
    [JsonPropertyName("Difficulty")]
    public required string Difficulty { get; init; }

    protected override void Answer(Session session, Account account) => account.Database.Together(() =>
    {
        var (server, book) = (session.Server, session.Server.Content.Get<CrucibleBook>());

        // Both values come from the client. Crucible.Begin looks the difficulty up without a test
        // of its own, so an unknown one has to be refused here.
        if (book.Heroes.FirstOrDefault(hero => hero.Hero!.ID == HeroID) is not { } chosen || !Crucible.Difficulties.ContainsKey(Difficulty))
        {
            throw new RefusedException("runs.hero");
        }

        // The new run is handed over as a function, so rivals and relics are drawn only when
        // Runs.Begin calls it.
        var run = server.Runs.Begin(
            account, Crucible.Mode, () => Crucible.Begin(account, server.Runs.Book, book, server.Cards.Set, chosen, Difficulty, server.Chance));
        session.SendOnceStored(CrucibleModeStatus.Of(run));
    });
}

/// <summary>The player has chosen what joins their deck. What wasn't offered changes nothing.</summary>
internal sealed class CrucibleModeMakeDraftPick : CrucibleRequest
{
    /// <summary>
    /// The ID of a RunChoice, not of a card. Each offer has new ones.
    /// </summary>
    [JsonPropertyName("Choice")]
    public required Guid Choice { get; init; }

    protected override void Answer(Session session, Account account) => account.Database.Together(() =>
    {
        var run = RunOf(session, account);

        // Choosing empties the offer, so the same pick sent twice finds nothing the second time
        // and its cards don't join again. An ID from an earlier offer finds nothing either.
        if (run.Choices.FirstOrDefault(one => one.ID == Choice) is { } chosen)
        {
            run = Crucible.Choose(run, chosen, session.Server.Cards.Set);
            // Choose only returns a changed copy, and without this the pick would be lost.
            Runs.Keep(account, Crucible.Mode, run);
        }

        // Sent even if nothing was picked, so that a client with an outdated offer sees how the
        // run really stands.
        session.SendOnceStored(CrucibleModeStatus.Of(run));
    });
}

internal sealed class CrucibleModePlayGame : CrucibleRequest
{
    /// <summary>
    /// The client is waiting for a match here, so a refusal has to tell it that joining failed.
    /// </summary>
    public override object Refuse(string reason) => new MatchQueueJoinFailed(reason);

    protected override void Answer(Session session, Account account)
    {
        var run = RunOf(session, account);

        // An open offer must be settled first. Otherwise a player could begin without a relic, and
        // the next win would replace packs that are still on offer.
        if (run.Choices.Count > 0)
        {
            throw new RefusedException("runs.choose");
        }

        session.Server.Runs.Play(session, Crucible.Mode, run, Crucible.SideOf(run, session.Server.Cards.Set));
    }
}

internal sealed class CrucibleModeClaimRewards : CrucibleRequest
{
    protected override void Answer(Session session, Account account)
    {
        // Rewards can be claimed only once the run is over. Whoever wants to stop earlier sends
        // CrucibleModeReset.
        if (!RunOf(session, account).IsOver)
        {
            throw new RefusedException("runs.goeson");
        }

        session.Server.Runs.End(session, account, Crucible.Mode, static rewards => new CrucibleModeOver(rewards));
    }
}

/// <summary>The player gives up.</summary>
internal sealed class CrucibleModeReset : CrucibleRequest
{
    /// <summary>
    /// Ends the run in the same way as claiming does, but without asking whether it is over, so it
    /// works in the middle of one. The rewards that Runs.End hands over are told here too.
    /// </summary>
    protected override void Answer(Session session, Account account) =>
        session.Server.Runs.End(session, account, Crucible.Mode, static rewards => new CrucibleModeOver(rewards));
}
