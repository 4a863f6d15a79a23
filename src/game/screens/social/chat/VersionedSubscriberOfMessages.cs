using vantrel.preferences;
using vrk.core.account;

namespace vantrel.social.chat;

/// <summary>Shows a message, and again when the player reads the time in another way.</summary>
public abstract class VersionedSubscriberOfMessages : Subscriber<VantrelChatMessage>
{
    private ulong clock;

    protected override void modelChanged() => show();

    protected override void update()
    {
        // How players read the time is their account's, which is gone before the messages are when they sign out.
        if (Model is not null && clock != Prefs.Instance.ShouldUse24HourClock.Version && AccountProvider.Find().Initialized)
        {
            show();
        }
    }

    protected abstract void render(VantrelChatMessage message);

    private void show()
    {
        clock = Prefs.Instance.ShouldUse24HourClock.Version;
        render(Model!);
    }
}
