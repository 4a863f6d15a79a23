using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.friends;

/// <summary>A new player counts for whoever has brought them, once they have played a match.</summary>
internal sealed class CountReferral : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played.Account.Note<Guid?>(Referral.BroughtBy) is { } id && id != Guid.Empty)
        {
            played.Account.SetNote(Referral.BroughtBy, Guid.Empty);

            if (played.Server.Accounts.Find(id) is { } friend)
            {
                played.Server.Content.Get<Referral>().Count(played.Server, friend);
            }
        }
    }
}
