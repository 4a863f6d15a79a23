/*
 * Compares, in each frame, the shortfall found among the validators on the same object with the
 * one shown last, and touches the price and the words only if they differ. The validators are
 * collected once, at the start.
 */
using vrk.engine.drawing;

namespace vantrel.store.validators;

/// <summary>Says on a button with a price how much the player lacks, below the price.</summary>
public sealed class ShortfallRenderer : Component
{
    private const float smaller = 0.8f;

    [Authored]
    private SceneObject price = null!;

    [Authored]
    private Text words = null!;

    /// <summary>How far the price makes room.</summary>
    [Authored]
    private float rise = 12;

    private readonly List<IPriceValidator> validators = [];
    private Shortfall shown;

    protected override void OnStarted() => Object.GetComponents(validators);

    protected override void OnFrame()
    {
        var lack = find();

        if (lack == shown)
        {
            return;
        }

        // The move is relative, so it may happen only between lacking nothing and lacking
        // something. Going from 50 to 30 changes the words alone; moving again would lift the
        // price twice.
        if (lack.Amount > 0 != shown.Amount > 0)
        {
            var (away, size) = lack.Amount > 0 ? (rise, smaller) : (-rise, 1);
            price.Transform.LocalPosition += new Vector3(0, away, 0);
            price.Transform.LocalScale = new Vector3(size, size, 1);
        }

        shown = lack;
        words.SetActive(lack.Amount > 0);
        words.Value = lack.Words;
    }

    private Shortfall find()
    {
        foreach (var validator in validators)
        {
            if (validator is { enabled: true, Validate: false, Shortfall: { Amount: > 0 } lack })
            {
                return lack;
            }
        }

        return default;
    }
}
