using System.Diagnostics;
using vantrel.cards.archetypes;
using vantrel.match;
using vantrel.match.combat;
using vantrel.match.flow;
using vantrel.match.sequences.fights;
using vantrel.match.sequences.replay;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.scenes;
using vantrel.server;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.rendering.animators;

namespace vantrel.testing;

/// <summary>
/// The client without a screen, which answers all questions by chance. Each time it is asked, it checks that it knows as much as one who
/// comes anew, and in the end that it has been shown all that has happened. A thread plays with one of them at a time.
/// </summary>
public sealed class HeadlessPlayer : MatchClient
{
    private static readonly string[] decks =
    [
        "kindling", "high-water", "murky-water", "shoulder-to-shoulder", "strong-coffee", "the-long-nap", "unfinished-business",
    ];

    private static readonly TimeSpan longestWait = TimeSpan.FromSeconds(150);

    private readonly LocalServer server;
    private readonly string username;
    private Random random = new(0);
    private ChanceAnswers answers = new(new Random(0));

    public HeadlessPlayer(LocalServer server, string username)
        : base(server, username) => (this.server, this.username) = (server, username);

    /// <param name="server">Which other clients may use as well.</param>
    /// <param name="username">For an account of its own there.</param>
    /// <param name="playmat">What the board's scene holds.</param>
    public HeadlessPlayer(LocalServer server, string username, string playmat)
        : base(server, username, playmat) => (this.server, this.username) = (server, username);

    /// <summary>Whether the line breaks from time to time.</summary>
    public bool HasBadLine { get; set; }

    /// <summary>Whether something fails in the match from time to time, and it goes back a step.</summary>
    public bool HasBrokenMatches { get; set; }

    /// <summary>Whether it sometimes has the board show once more what has happened, or begins to.</summary>
    public bool LooksBack { get; set; }

    /// <summary>Between an answer and whatever came of it.</summary>
    public TimeSpan LongestWait { get; private set; }

    /// <summary>How long the server took at most to say that it is there.</summary>
    public TimeSpan SlowestPing { get; private set; }

    /// <summary>The player's deck in a match, and the computer's. All of them get their turn.</summary>
    public static (string Own, string Other) DecksOf(int number) => (decks[number % decks.Length], decks[(number / decks.Length) % decks.Length]);

    /// <summary>Plays a whole match against the computer.</summary>
    /// <param name="number">The same match has the same decks and the same dice.</param>
    /// <param name="more">What both have from the start, as matches are written down.</param>
    /// <param name="winsNeeded">How many games one of them has to win.</param>
    /// <returns>Whether it has won.</returns>
    public bool Play(int number, string more = "", int winsNeeded = 1)
    {
        var (own, other) = DecksOf(number);
        random = new Random(number);
        answers = new ChanceAnswers(random);
        var game = Begin($"{number + 1} {own}{more} {other}{more}", winsNeeded: winsNeeded);

        while (Current.GameID != game || Current.EndMsg is null)
        {
            listen(game);

            if (Selection.CurrentChoice is ISideboardChoice)
            {
                // The next game may have begun already.
                answers.Answer(Selection);
            }
            else if (Selection.CurrentOffer is { } offer)
            {
                compare(offer);
                lookAtBoard(game);
                lookBack(game);
                answer();
            }
        }

        runUntil(() => Current.EndNotification is not null && isAtRest(game), "the end of the match");
        requireRest($"Match {number}");
        var hasWon = Current.DidLocalPlayerWin();
        Current.MatchAnimationEnded(game);
        RunFrames(2);
        MatchQueues.Find().Clear(game);
        return hasWon;
    }

    private static bool isAtRest(GameID game) => MatchQueues.Find().GetCount(game) == 0 && !Finder.FindOrThrow<MatchCommandQueue>().Active;

    private static EntityComponent[] hiddenPiles(VantrelEntities match) => [match.Player2.Hand!, match.Player1.Deck!, match.Player2.Deck!];

    private static bool isHeldHidden(EntityComponent entity) =>
        !EntityUtil.IsPlayer(entity) && Finder.FindOrThrow<DeathPredictor>().IsWaitingForReconcile(entity);

    private static TimeSpan later(TimeSpan one, TimeSpan other) => one > other ? one : other;

    /// <summary>Until there is a question, or the game is over.</summary>
    private void listen(GameID game)
    {
        var start = Stopwatch.GetTimestamp();
        runUntil(() => Selection.CurrentOffer is not null || (Current.GameID == game && Current.EndMsg is not null), "the server");
        LongestWait = later(LongestWait, Stopwatch.GetElapsedTime(start));
        SlowestPing = later(SlowestPing, TimeSpan.FromMilliseconds(Session.Session.LatencyAverage));

        // Some questions are begun or answered for the player.
        RunFrame();
    }

    /// <summary>Once all has been shown, the board is as the match is, and nothing of what was shown is left.</summary>
    private void lookAtBoard(GameID game)
    {
        if (!HasBoard || random.Next(4) > 0)
        {
            return;
        }

        runUntil(() => isAtRest(game), "the board");

        // Dialogs put there what they show.
        if (Current.AnimationEntities!.TemporaryEntities.Count == 0)
        {
            requireRest();
        }
    }

    /// <summary>
    /// All waits for the server are over before a frame begins, so that only game time is missing: frames follow each other at once.
    /// </summary>
    private void runUntil(Func<bool> condition, string what)
    {
        var start = Stopwatch.GetTimestamp();

        while (!condition())
        {
            if (Stopwatch.GetElapsedTime(start) > longestWait)
            {
                throw new TimeoutException($"It took too long for {what}.");
            }

            if (Session.Reconnecting)
            {
                Thread.Sleep(1);
            }

            RunFrame();
        }
    }

    private void requireRest(string record = "")
    {
        var (actual, shown) = (Match!.Entities!, Current.AnimationEntities!);
        MatchDifferenceException.ThrowUnlessSame(
            MatchDescription.Of(actual), MatchDescription.Of(shown), "The board shows something else than there is.", record);

        if (!HasBoard)
        {
            return;
        }

        MatchDifferenceException.ThrowUnlessSame(
            [string.Join(", ", hiddenPiles(actual).Select(static pile => pile.GetAttribute(VantrelAttributes.NumChildren).Value))],
            [string.Join(", ", hiddenPiles(shown).Select(static pile => pile.Children.Count))],
            "The opponent's hand or a deck is shown with another number of cards.",
            record);

        // The last sparks and numbers end by themselves.
        RunFrames(60);
        string[] left =
        [
            .. All<RenderAnimator>().Select(static effect => $"the effect {effect.Name}"),
            .. All<StrikeMotion>().Select(static strike => $"the strike {strike.Name}"),
            .. All<MotionRequester>().Select(static motion => $"the motion {motion.Name}"),
            .. Current.AnimationEntities!.All.Values.Where(isHeldHidden).Select(static card => $"the hidden card {card.EntityID}"),
            .. TemporallyEnforcedCommandQueue.Find().IsEmpty ? Array.Empty<string>() : ["changes that nobody makes"],
        ];
        MatchDifferenceException.ThrowUnlessSame([], left, "Something is left of what was shown.", record);
    }

    /// <summary>However much of it is seen, the board looks afterwards as the match is.</summary>
    private void lookBack(GameID game)
    {
        if (!LooksBack || random.Next(4) > 0)
        {
            return;
        }

        runUntil(() => isAtRest(game), "the board");
        var replay = Finder.FindOrThrow<ReplayState>();
        replay.Toggle();

        if (random.Next(2) == 0)
        {
            RunFrames(random.Next(60));
            replay.Toggle();
        }

        runUntil(() => !replay.Replaying && isAtRest(game), "the end of what is shown once more");
        RunFrames(5);
        requireRest();
    }

    private void compare(ISelectionRoot offer)
    {
        // While first hands are chosen, the match goes on at the same time.
        if (offer is IMulliganChoice)
        {
            return;
        }

        server.RequireSame(username, Match!);
    }

    private void answer()
    {
        if (HasBadLine && random.Next(10) == 0)
        {
            // Somewhere in what comes next.
            server.SessionOf(username)!.Misbehaviour.EndAfter(random.Next(2000));
        }

        if (HasBrokenMatches && random.Next(10) == 0)
        {
            server.FailMatch(username);
        }

        answers.Answer(Selection);
    }
}
