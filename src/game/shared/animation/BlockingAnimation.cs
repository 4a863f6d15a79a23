namespace vantrel.animation;

/// <summary>
/// Lets code wait for an animation: it blocks from the start, or from when it is started again, until its clip calls
/// <see cref="UnblockAnimation"/>. Whoever waits asks once per frame.
/// </summary>
public class BlockingAnimation : Component
{
    private bool blocking = true;

    /// <summary>Never while it is inactive: then nothing would end it.</summary>
    public bool Blocking
    {
        get => blocking && ActiveAndEnabled;
        set => blocking = value;
    }

    public void BlockAnimation()
    {
        if (!Object.ActiveInHierarchy)
        {
            Log.Warning($"{nameof(BlockAnimation)} was called on an inactive object, which can't play it.", this);
        }

        blocking = true;
    }

    public void UnblockAnimation() => blocking = false;

    protected override void OnDisabled() => blocking = false;
}
