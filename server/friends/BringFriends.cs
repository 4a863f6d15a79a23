using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.friends;

/// <summary>After the first match somebody wants to get to know the player.</summary>
internal sealed class BringFriends : Aftermath
{
    public override bool IsForEveryMatch => true;

    public override void Follow(Played played, VantrelGameCompleted told) => played.Server.Companions.Come(played.Account);
}
