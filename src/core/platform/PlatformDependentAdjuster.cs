using vrk.core.device;

namespace vrk.core.platform;

/// <summary>
/// Gives a piece of its object other values on other kinds of device, once, when it is created. A kind without an entry has those of
/// the default kind.
/// </summary>
/// <typeparam name="T">The values.</typeparam>
public abstract class PlatformDependentAdjuster<T> : Component
    where T : PlatformDependentAdjustment
{
    [Authored]
    private List<T> platformAdjustments = [];

    public void SetTransformFromPlatformAdjustment()
    {
        if (platformAdjustments.ForThisDevice() is { } adjustment)
        {
            adjustment.ApplyAdjustment(Object);
        }
        else
        {
            var kinds = PlatformUtil.Platforms;
            Log.Error(
                $"Platform Dependent Adjuster in {Engine.Current.Scenes.Current.Name} for {Name} couldn't find configuration for {PlatformUtil.CurrentPlatformAsString} or default of {kinds[(int)PlatformUtil.DefaultPlatform]}",
                this);
        }
    }

    protected override void OnCreated()
    {
        foreach (var again in platformAdjustments.GroupBy(static entry => entry.Platform).Where(static group => group.Key != PlatformKind.Unset).SelectMany(static group => group.Skip(1)))
        {
            Log.Warning($"{GetType().Name} on {Name} has multiple declarations of platform type {again.Platform}! Only the first counts.", this);
        }

        SetTransformFromPlatformAdjustment();
    }
}

/// <summary>Values for one kind of device. All of them are written, also those that the scene leaves as they are by default.</summary>
public abstract class PlatformDependentAdjustment : ForPlatform
{
    public abstract void ApplyAdjustment(SceneObject target);
}
