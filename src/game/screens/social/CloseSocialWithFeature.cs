using vantrel.notices;
using vantrel.social.chat;

namespace vantrel.social;

/// <summary>Closes the friends when the server does, and says so: nobody would hear what the player writes.</summary>
public sealed class CloseSocialWithFeature : Subscriber<ChatData>
{
    private IVantrelSocialProvider friends = null!;

    protected override void start() => friends = Finder.FindOrThrow<IVantrelSocialProvider>();

    protected override void update()
    {
        // Whoever has lost the server reads that instead.
        if (Model is { ShowFriends: true } or { ChatShown: true } && friends is { Initialized: true, Bulwarked: true })
        {
            Model.Close();
            Toaster.Refuse("landing.closed");
        }
    }
}
