using vantrel.match.state;
using vantrel.navigation;
using vrk.core.match;

namespace vantrel.testing.curious.promises;

/// <summary>Where one player of a match sees that they have won, the other one sees that they have lost.</summary>
/// <param name="results">What each match has brought the one who saw its end first: 1 for a victory, -1 for a defeat, 0 for a draw.</param>
internal sealed class SameResult(Dictionary<GameID, (string Player, int Result)> results, string player) : Promise
{
    public override IEnumerable<string> After(HeadlessGame game)
    {
        if (Hands.Screen == VtrScenes.Playmat && Finder.FindOrThrow<CurrentMatch>() is { MatchAnimationCompleted: true, IsObserving: false } match
            && match is { GameID: { } id, EndMsg: { } end })
        {
            var result = end.Draw ? 0 : match.DidLocalPlayerWin() ? 1 : -1;

            if (!results.TryAdd(id, (player, result)) && results[id] is var other && other.Player != player)
            {
                Checks++;

                if (other.Result != -result)
                {
                    yield return $"of two players of a match one sees {other.Result}, and the other one {result}";
                }
            }
        }
    }
}
