using vrk.core.data.composition;

namespace vantrel.match.effects.marks;

/// <summary>Shows one mark of a unit while it is due.</summary>
/// <param name="effectName">The mark.</param>
/// <param name="getCurrentDataVersion">Changes with what decides about it.</param>
/// <param name="shouldShowEffect">Whether it is due.</param>
/// <param name="getEffectData">What the mark follows.</param>
/// <param name="endsAtOnce">Whether it vanishes without showing how it goes, if that can be.</param>
public sealed class EffectMonitor(
    string effectName, Func<ulong> getCurrentDataVersion, Func<bool> shouldShowEffect, Func<DataComposition> getEffectData, Func<bool>? endsAtOnce = null)
{
    private ulong cachedDataVersion;
    private PlaymatTokenEffect? effectInstance;

    public void UpdateEffectState(PlaymatTokenEffectsManager manager, Transform parent)
    {
        var version = getCurrentDataVersion();

        if (version == cachedDataVersion)
        {
            return;
        }

        cachedDataVersion = version;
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

    /// <summary>Its mark was taken away; it looks anew whether one is due.</summary>
    public void Reset() => (cachedDataVersion, effectInstance) = (0, null);
}
