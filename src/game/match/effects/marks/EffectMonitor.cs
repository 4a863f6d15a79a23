namespace vantrel.match.effects.marks;

/// <summary>Shows one mark of a unit while it is due.</summary>
/// <param name="effectName">The mark.</param>
/// <param name="shouldShowEffect">Whether it is due.</param>
/// <param name="getEffectData">What the mark follows.</param>
/// <param name="endsAtOnce">Whether it vanishes without showing how it goes, if that can be.</param>
public sealed class EffectMonitor(
    string effectName, Func<bool> shouldShowEffect, Func<DataComposition> getEffectData, Func<bool>? endsAtOnce = null)
{
    private PlaymatTokenEffect? effectInstance;

    /// <summary>Needed only when something has changed that decides about marks.</summary>
    public void UpdateEffectState(PlaymatTokenEffectsManager manager, Transform parent)
    {
        var isDue = shouldShowEffect();

        if (isDue && !effectInstance.Exists())
        {
            effectInstance = manager.BeginEffect(effectName, parent, getEffectData());
        }
        else if (!isDue && effectInstance.Exists())
        {
            var instance = effectInstance;
            effectInstance = null;

            if (endsAtOnce?.Invoke() == true)
            {
                manager.TerminateEffect(instance);
            }
            else
            {
                manager.EndEffect(instance);
            }
        }
    }

    /// <summary>Its mark was taken away.</summary>
    public void Reset() => effectInstance = null;
}
