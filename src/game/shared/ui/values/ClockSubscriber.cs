using vrk.core.account;

namespace vantrel.ui.values;

/// <summary>Shows something with a time of day, and again when the player reads the time in another way.</summary>
public abstract class ClockSubscriber<T> : Subscriber<T>
    where T : class
{
    private ulong clock;

    protected override void modelChanged() => show();

    protected override void update()
    {
        // How players read the time is their account's, which is gone before the screen is when they sign out.
        if (Model is not null && clock != PlayersClock.Version && AccountProvider.Find().Initialized)
        {
            show();
        }
    }

    protected abstract void render(T model);

    private void show()
    {
        clock = PlayersClock.Version;
        render(Model!);
    }
}
