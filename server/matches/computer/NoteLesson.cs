using vantrel.server.campaigns;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.computer;

/// <summary>The computer gets better with each match that the player wins against it.</summary>
internal sealed class NoteLesson : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        // In its own matches the computer plays as their files say, so winning those shows nothing.
        if (played is { HasWon: true, IsAgainstComputer: true } && played.Server.Content.Get<OwnMatches>().Of(played.Game) is null)
        {
            Lessons.NoteWin(played.Account);
        }
    }
}
