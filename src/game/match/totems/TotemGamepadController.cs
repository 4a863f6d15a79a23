namespace vantrel.match.totems;

/// <summary>Pokes a totem for those who don't point: in one of its places, by lot, and not too often.</summary>
public sealed class TotemGamepadController : Component
{
    private readonly List<TotemInteractionPoint> registeredInteractionPoints = [];

    /// <summary>In seconds.</summary>
    [Authored]
    private int tickleCooldownTime = 5;

    private double? lastActionTime;

    public void RegisterInteractionPoint(TotemInteractionPoint point)
    {
        if (!registeredInteractionPoints.Contains(point))
        {
            registeredInteractionPoints.Add(point);
        }
    }

    public void UnregisterInteractionPoint(TotemInteractionPoint point) => registeredInteractionPoints.Remove(point);

    public void OnGamepadTickle()
    {
        if (Time.Unscaled - lastActionTime < tickleCooldownTime)
        {
            return;
        }

        lastActionTime = Time.Unscaled;
        var point = FindPoint(Random.Shared.NextSingle() * registeredInteractionPoints.Sum(static one => one.InteractionWeight));

        if (point.Exists())
        {
            point.TriggerInteraction();
        }
    }

    /// <summary>The point at which the weights, added up in the order in which the points came, reach a number.</summary>
    public TotemInteractionPoint? FindPoint(float drawn)
    {
        var sum = 0f;
        return registeredInteractionPoints.Find(point => drawn <= (sum += point.InteractionWeight));
    }
}
