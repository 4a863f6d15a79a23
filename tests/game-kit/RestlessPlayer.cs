using System.Diagnostics;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.scenes;
using vrk.core.match;
using vrk.core.match.selection;

namespace vantrel.testing;

/// <summary>
/// Plays match after match in the whole game: presses Return where that leads on, and answers all questions by chance. It presses nothing
/// that a player would only see when something went wrong.
/// </summary>
public sealed class RestlessPlayer(HeadlessGame game, int seed)
{
    /// <summary>Between two things that it does, in frames.</summary>
    private const int pause = 10;

    private static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    private readonly QuickTime time = new(game);
    private readonly ChanceAnswers answers = new(new Random(seed));
    private long lastStep = Stopwatch.GetTimestamp();
    private VtrScenes scene;
    private GameID? lastGame;
    private int frame;

    /// <summary>How many matches it has seen the end of.</summary>
    public int Matches { get; private set; }

    /// <summary>Looks at each question before it is answered.</summary>
    public Action<ISelectionRoot> Asked { get; set; } = static _ => { };

    /// <summary>Called on each screen to which it comes.</summary>
    public Action Arrived { get; set; } = static () => { };

    /// <param name="elapsed">Null to be quicker than life, but for what only the server can bring about.</param>
    /// <exception cref="TimeoutException">It has not got on for long.</exception>
    public void RunFrame(double? elapsed = null)
    {
        if (frame++ % pause == 0)
        {
            act();
        }

        time.RunFrame(elapsed ?? HeadlessGame.FrameTime, awaitsServer: elapsed is null && scene is VtrScenes.MatchQueue or VtrScenes.Rewards);
    }

    private void act()
    {
        if (scene != VtrScenesUtil.GetCurrentVtrScene())
        {
            scene = VtrScenesUtil.GetCurrentVtrScene();
            lastStep = Stopwatch.GetTimestamp();
            Arrived();
        }

        if (Stopwatch.GetElapsedTime(lastStep) > patience)
        {
            throw new TimeoutException($"Nothing leads on from {scene}, where it says: {string.Join(" | ", game.Texts())}");
        }

        if (scene is VtrScenes.Landing or VtrScenes.GameDeckSelect or VtrScenes.Events or VtrScenes.Rewards or VtrScenes.QuestProgression or VtrScenes.League
            or VtrScenes.Tournaments)
        {
            press();
        }
        else if (scene == VtrScenes.Playmat && PrompterUtil.IsPrompting)
        {
            press();
        }
        else if (scene == VtrScenes.Playmat && Finder.FindOrThrow<CurrentMatch>() is { MatchAnimationCompleted: true } match)
        {
            Matches += match.GameID == lastGame ? 0 : 1;
            lastGame = match.GameID;
            press();
        }
        else if (scene == VtrScenes.Playmat && Finder.TryFind(out Selection? selection) && selection.CurrentOffer is { } question)
        {
            Asked(question);
            answers.Answer(selection);
            lastStep = Stopwatch.GetTimestamp();
        }
    }

    private void press()
    {
        game.Host.Devices.Press(Key.Return);
        game.RunFrame();
        game.Host.Devices.Release(Key.Return);
    }
}
