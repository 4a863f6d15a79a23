namespace vantrel.deckEditor.hand;

/// <summary>Shows something of the hand with which the player tries the deck.</summary>
public abstract class SampleHandSubscriber : Component
{
    private ulong? shownVersion;

    protected SampleHandProvider model { get; private set; } = null!;

    protected override void OnCreated() => model = Finder.FindOrThrow<SampleHandProvider>();

    protected override void OnFrame()
    {
        if (shownVersion != model.Version)
        {
            shownVersion = model.Version;
            render();
        }
    }

    protected abstract void render();
}
