using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.quests;

/// <summary>Quests count what players do against others, and in runs.</summary>
internal sealed class CountQuests : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (Occasions.CountsForQuests(played))
        {
            played.Server.Quests.Count(played, told);
        }
    }
}
