using System.Numerics;
using vantrel.cards;
using vantrel.cards.data;
using vantrel.sound;
using vrk.core.data;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.packOpening;

/// <summary>The last card of a pack, which hangs face down until the player turns it over.</summary>
public sealed class BestCard : Component
{
    private const float riseTime = 0.6f;
    private const float turnTime = 0.4f;

    [Authored]
    private SubscriptionProvider card = null!;

    [Authored]
    private SceneObject front = null!;

    [Authored]
    private SceneObject back = null!;

    [Authored]
    private CardShine shine = null!;

    [Authored]
    private SceneObject news = null!;

    /// <summary>Lit behind a legend.</summary>
    [Authored]
    private SceneObject glory = null!;

    [Authored]
    private float size = 0.84f;

    /// <summary>How far below the top its middle hangs, and above the foot the pack's mouth is.</summary>
    [Authored]
    private Vector2 heights = new(338, 690);

    private Flight? flight;
    private float turned = 1;

    /// <summary>The player has turned it over.</summary>
    [Authored]
    public SceneEvent OnTurned { get; } = new();

    public bool IsFaceDown => flight is not null && back.ActiveSelf && turned >= 1;

    public bool IsTurning => turned < 1;

    /// <summary>Whether it is out of the pack.</summary>
    public bool HasLeft => Object.ActiveSelf;

    public bool IsRising => flight is { IsOver: false };

    private RevealedComponent? revealed => card.Data?.TryGetOne<RevealedComponent>();

    /// <param name="delay">When it leaves the pack, after the others.</param>
    public void Rise(DataComposition item, float delay)
    {
        var place = (RectTransform)Transform;
        card.Data = item;
        front.SetActive(false);
        back.SetActive(true);
        news.SetActive(false);
        glory.SetActive(false);
        var from = new Vector2(0, heights.Y - ((RectTransform)Transform.Parent!).Size.Y);
        flight = new Flight(place, from, new Vector2(0, -heights.X), size, delay, riseTime);
        turned = 1;
        this.SetActive(false);
    }

    public void Hurry() => flight?.End();

    public void Clear()
    {
        flight = null;
        this.SetActive(false);
    }

    public void Turn()
    {
        if (IsFaceDown)
        {
            flight!.End();
            turned = 0;
            CommandUtil.Execute(new PlayAudio("card/flip"));
        }
    }

    /// <summary>Called by the screen, since the card itself isn't there before it rises.</summary>
    public void Advance(float time)
    {
        flight?.Advance(time);

        if (IsTurning)
        {
            turn(Math.Min(1, turned + (time / turnTime)));
        }
    }

    private void turn(float now)
    {
        var before = turned;
        turned = now;

        // Seen from the side it is a line, and grows a little towards the player.
        var near = 1 + (0.08f * MathF.Sin(now * MathF.PI));
        Transform.LocalScale = new Vector3(size * near * Math.Max(0.01f, MathF.Abs(MathF.Cos(Easing.InOutCubic(now) * MathF.PI))), size * near, 1);

        if (before < 0.5f && now >= 0.5f)
        {
            back.SetActive(false);
            front.SetActive(true);
            revealed?.Reveal();
        }

        if (now >= 1)
        {
            arrive();
        }
    }

    private void arrive()
    {
        news.SetActive(card.Data!.TryGetOne<OpenedCard>() is { IsNew: true });

        if (isLegend())
        {
            glory.SetActive(true);
            shine.Run();
        }

        CommandUtil.Execute(new PlayAudio(isLegend() ? "reward/legendary" : "reward/rare"));
        OnTurned.Invoke();
    }

    private bool isLegend() => card.Data?.TryGetOne<CardTypeData>() is { Rarity: Rarities.Legendary };
}
