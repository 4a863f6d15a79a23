using vrk.engine.drawing;

namespace vantrel.cards;

/// <summary>Has light run over a card. It does so by itself when a premium card comes.</summary>
public sealed class CardShine : Component
{
    private const float shineTime = 0.7f;

    /// <summary>The card's face.</summary>
    [Authored]
    private Still still = null!;

    [Authored]
    private Material shine = null!;

    /// <summary>Lists have too many cards that come.</summary>
    [Authored]
    private bool greets = true;

    private float shone = 1;

    public void Greet()
    {
        if (greets)
        {
            Run();
        }
    }

    public void Run()
    {
        shone = 0;
        still.Material = shine;
    }

    public void End()
    {
        if (shone < 1)
        {
            shone = 1;
            still.Material = null;
        }
    }

    protected override void OnFrame()
    {
        if (shone < 1)
        {
            var next = shone + (Time.UnscaledDelta / shineTime);

            if (next >= 1)
            {
                End();
                return;
            }

            still.EffectAmount = shone = next;
        }
    }
}
