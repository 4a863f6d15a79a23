using System.Globalization;
using vantrel.analytics;
using vrk.core.data;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.profile.history;

/// <summary>Shows a match in a row: against whom, for what and with which deck, how it ended and after how long.</summary>
public sealed class MatchHistoryItemRenderer : Subscriber<MatchHistoryData>
{
    [Authored]
    private Text opponentName = null!;

    [Authored]
    private Text modeLabel = null!;

    [Authored]
    private SceneObject win = null!;

    [Authored]
    private SceneObject loss = null!;

    /// <summary>Says how long it took, and until which turn.</summary>
    [Authored]
    private Text length = null!;

    /// <summary>Says who had the first turn.</summary>
    [Authored]
    private StringTooltipSource began = null!;

    /// <summary>Opens the deck, if the server still knows it.</summary>
    [Authored]
    private Selectable selectable = null!;

    /// <summary>Covers the row while another match is open.</summary>
    [Authored]
    private SceneObject shadeObject = null!;

    private SubscriptionProvider list = null!;
    private ulong seen;

    private SelectedData? selection => list.Data?.TryGetOne<SelectedData>();

    /// <summary>Of matches that take very long nobody counts the minutes.</summary>
    public static string LengthOf(long milliseconds)
    {
        var length = TimeSpan.FromMilliseconds(milliseconds);
        return length.TotalMinutes >= 100 ? "99:59" : string.Create(CultureInfo.InvariantCulture, $"{(int)length.TotalMinutes}:{length.Seconds:00}");
    }

    /// <summary>For a press on the row.</summary>
    public void Event_SelectMatchHistoryDeck()
    {
        if (selection is { } choice)
        {
            choice.Selected = Data;
            AnalyticsManager.LogSceneChangeMessage($"Match History Game Selected: {Model!.GameID}");
        }
    }

    protected override void start() => list = SubscriptionProvider.GetParentProvider(this);

    protected override void modelChanged()
    {
        var match = Model!;
        opponentName.Value = match.OpponentName;
        modeLabel.Value = match.PlayerDeckName.Length > 0 ? $"{match.MatchType} · {match.PlayerDeckName}" : match.MatchType;
        win.SetActive(match.Victorious);
        loss.SetActive(!match.Victorious);
        selectable.Interactable = match.GameID is not null;
        var turn = L.LT("matchhistory.label.turnmatchended", match.TurnEnd.ToString(CultureInfo.CurrentCulture));
        length.Value = match.MatchDuration is { } duration ? $"{LengthOf(duration)} · {turn}" : turn;
        began.TooltipString = match.PlayerWentFirst switch { true => "profile.match.first", false => "profile.match.second", _ => "" };
    }

    protected override void update()
    {
        if (selection is { } choice && choice.Version != seen)
        {
            seen = choice.Version;
            shadeObject.SetActive(choice.Selected is not null && choice.Selected != Data);
        }
    }
}
