using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.computer;

/// <summary>The computer gets better with each match that the player wins against it.</summary>
internal sealed class NoteLesson : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played is { HasWon: true, IsAgainstComputer: true })
        {
            Lessons.NoteWin(played.Account);
        }
    }
}
