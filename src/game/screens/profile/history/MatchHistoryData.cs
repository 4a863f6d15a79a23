using vantrel.cards;
using vrk.core.match;

namespace vantrel.profile.history;

/// <summary>A match that the player has played, as it is shown.</summary>
public sealed class MatchHistoryData(MatchHistoryItem item) : DataComponent
{
    public GameID? GameID => item.GameID;

    public bool? PlayerWentFirst => item.PlayerWentFirst;

    public bool? IsAIOpponent => item.IsAIOpponent;

    public string OpponentDeckImage => item.OpponentDeckImage;

    public string PlayerDeckImage => item.PlayerDeckImage;

    public string OpponentName => item.Opponent?.DisplayText ?? "";

    public LocalizedString MatchType { get; } = new(item.MatchType?.ID ?? "");

    public string PlayerDeckName => item.PlayerDeckName?.DisplayText ?? "";

    /// <summary>Those that this game knows.</summary>
    public IReadOnlySet<Colors> OpponentDeckColors { get; } = colorsOf(item.OpponentDeckColors);

    public IReadOnlySet<Colors> PlayerDeckColors { get; } = colorsOf(item.PlayerDeckColors);

    public bool Victorious => item.Outcome == "Win";

    /// <summary>In milliseconds.</summary>
    public long? MatchDuration => item.MatchDuration;

    /// <summary>How many turns the player had. Both players' count, and whoever began is ahead by one in every other.</summary>
    public int TurnEnd => Math.Max(1, ((item.TurnEnd ?? 1) + (item.PlayerWentFirst == true ? 1 : 0)) / 2);

    public override DataComponent Clone() => new MatchHistoryData(item);

    public override string ToString() => $"[{GetType().Name}: Opponent: {item.Opponent?.ID} Type: {item.MatchType?.ID} Win: {Victorious}]";

    private static HashSet<Colors> colorsOf(string[] names) =>
        [.. names.Where(static name => Enum.IsDefined(typeof(Colors), name)).Select(static name => EnumUtil.Parse<Colors>(name))];
}
