namespace vantrel.cards;

/// <summary>Lifts a card off its neighbours while the player is on it. Light runs over a precious one as it rises.</summary>
public sealed class CardLift : Component
{
    private const float height = 8;
    private const float riseTime = 0.1f;

    /// <summary>The shadow below it.</summary>
    [Authored]
    private SceneObject shadow = null!;

    [Authored]
    private CardShine shine = null!;

    private float raised;
    private bool isUp;

    public bool IsUp
    {
        get => isUp;
        set
        {
            if (value && !isUp && Shines)
            {
                shine.Run();
            }

            isUp = value;
        }
    }

    public bool Shines { get; set; }

    /// <summary>Puts the card back at once, before its place shows another one.</summary>
    public void Drop()
    {
        isUp = false;
        place(0);
        shine.End();
    }

    protected override void OnFrame()
    {
        var wanted = isUp ? 1 : 0;

        if (raised != wanted)
        {
            place(Math.Clamp(raised + (isUp ? 1 : -1) * Time.UnscaledDelta / riseTime, 0, 1));
        }
    }

    private void place(float part)
    {
        raised = part;
        var eased = part * (2 - part);
        Transform.LocalPosition = Transform.LocalPosition with { Y = eased * height };
        shadow.SetActive(part > 0);
    }
}
