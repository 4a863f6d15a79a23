using System.Globalization;
using vantrel.cards;
using vantrel.context;
using vrk.engine.drawing;

namespace vantrel.match.start;

/// <summary>Where the player waits for a match. The command that looks for one says how far it is, and asks here whether they still want to.</summary>
public sealed class MatchQueueScene : Component
{
    [Authored]
    private SceneObject cancelButton = null!;

    [Authored]
    private Text cancelText = null!;

    [Authored]
    private Text headerText = null!;

    [Authored]
    private Text estimatedWaitTime = null!;

    /// <summary>What tells how long it will take. It is hidden while nobody knows.</summary>
    [Authored]
    private SceneObject timers = null!;

    /// <summary>All that the player sees here.</summary>
    [Authored]
    private Group screen = null!;

    /// <summary>What belongs to the tournament for which the match is played. Other matches lead through here, too, while one is in one.</summary>
    [Authored]
    private SceneObject tournament = null!;

    /// <summary>What the match is played for.</summary>
    public GameModes GameMode
    {
        get;
        set
        {
            field = value;
            tournament.SetActive(value == GameModes.Event);
            showHeader();
        }
    } = GameModes.None;

    public MatchQueueStatus Status
    {
        get;
        set
        {
            field = value;
            showHeader();
        }
    } = MatchQueueStatus.Loading;

    public bool CancelAllowed
    {
        get => cancelButton.ActiveSelf;
        set => cancelButton.SetActive(value);
    }

    /// <summary>Whether the screen still appears, so that whatever lies behind it can be seen.</summary>
    public bool IsAppearing => screen.Opacity < 1;

    /// <summary>The player doesn't want to wait any more.</summary>
    public bool CancelRequested { get; private set; }

    private bool isAgainstPeople =>
        GameMode is GameModes.Casual or GameModes.Ranked or GameModes.Expedition or GameModes.Draft or GameModes.Event or GameModes.Challenge;

    public void Event_CancelQueue() => CancelRequested |= CancelAllowed;

    protected override void OnFrame()
    {
        var wait = Status == MatchQueueStatus.Searching && isAgainstPeople
            ? ContextObjectUtil.GetContextObjectByComponent<QueueEntered>(MatchRequest.ContextName)?.QueueEnteredMessage
            : null;

        var isKnown = wait is { EstimatedWaitTime: > 0 };

        if (isKnown && !timers.ActiveSelf)
        {
            var time = TimeSpan.FromSeconds(wait!.EstimatedWaitTime);
            estimatedWaitTime.Value = string.Create(CultureInfo.InvariantCulture, $"{(int)time.TotalMinutes}:{time.Seconds:D2}");
        }

        timers.SetActive(isKnown);
    }

    private void showHeader()
    {
        headerText.Key = $"match.queue.header.{GameMode}.{Status}";

        // The match to which the player comes back goes on without them.
        cancelText.Key = GameMode == GameModes.None ? "match.queue.leave" : "match.queue.cancel";
    }
}
