namespace vantrel.server.matches.messages;

internal sealed record GameEnded(Guid[] WinnerList, Dictionary<Guid, string> LoserMap, bool Draw) : GameMessage;

/// <summary>One game of several is over, and the next one follows.</summary>
internal sealed record MatchGameEnded(Guid[] WinnerList, Dictionary<Guid, string> LoserMap, bool Draw, int GameNumber) : GameMessage;

/// <summary>Abilities set each other off without end.</summary>
internal sealed record InfiniteLoopDetected : GameMessage;

/// <summary>What came of a game. It travels alone, right behind the end.</summary>
internal sealed record VantrelGameCompleted(
    Guid GameID, Dictionary<Guid, string> GameResults, string GameType, long Timestamp, object[] Rewards, object[] AchievementDeltas);
