using vrk.engine.drawing;

namespace vantrel.match.tips;

/// <summary>Gives players something to read while the game brings its content up to date. After a while it is the next tip's turn.</summary>
public sealed class BundleLoaderQueueTips : Component
{
    /// <summary>The keys of the tips.</summary>
    [Authored]
    private string[] tipLocStrings = [];

    /// <summary>In seconds.</summary>
    [Authored]
    private float intervalTime = 10;

    private Text tipText = null!;
    private double nextIntervalTime;

    protected override void OnCreated() => tipText = this.GetComponentOrThrow<Text>();

    protected override void OnFrame()
    {
        if (Time.Unscaled < nextIntervalTime)
        {
            return;
        }

        nextIntervalTime = Time.Unscaled + intervalTime;
        var others = Array.FindAll(tipLocStrings, tip => tip != tipText.Key);

        if (others.Length > 0)
        {
            tipText.Key = others[Random.Shared.Next(others.Length)];
        }
    }
}
