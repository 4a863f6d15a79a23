using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.quests;

/// <summary>Quests count what players do against others, and in runs.</summary>
internal sealed class CountQuests : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (Occasions.CountForQuests(played.Game.For.Feature))
        {
            played.Server.Quests.Count(played, told);
        }
    }
}
