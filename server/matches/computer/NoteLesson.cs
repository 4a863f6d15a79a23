using vantrel.server.campaigns;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.computer;

/// <summary>The computer gets better with each match that the player wins against it.</summary>
internal sealed class NoteLesson : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        // Where the match says how well the computer plays, winning it shows nothing.
        if (played is { HasWon: true, IsAgainstComputer: true, Game.For.Skill: null } && played.Server.Content.Get<OwnMatches>().Of(played.Game) is null)
        {
            Lessons.NoteWin(played.Account);
        }
    }
}
