using vantrel.match.sound;
using vrk.core.ui.space;

namespace vantrel.match.effects.targeted;

/// <summary>What is seen and heard when an ability happens to its target.</summary>
/// <param name="audioItemID">What is heard.</param>
public sealed class Hit(string? audioItemID)
{
    /// <summary>Null until the ability happens.</summary>
    private EffectObject? effect;
    private PinHitEffectToTarget? pinToTarget;
    private bool hasPositioned;

    /// <summary>Until the match can go on, which it can't before the hit.</summary>
    public bool Blocking => effect is not { Blocking: false };

    public bool Complete => effect is { Complete: true };

    /// <param name="hitObject">Null if there is nothing to see.</param>
    public void Play(SceneObject? hitObject)
    {
        effect = new EffectObject(hitObject);
        pinToTarget = hitObject.Exists() ? hitObject.GetComponent<PinHitEffectToTarget>() : null;

        if (audioItemID.IsEmpty())
        {
            return;
        }

        if (hitObject.Exists())
        {
            hitObject.GetComponentForced<AbilityAudioModule>().Initialize(audioItemID, CardVOAudioType.AbilityResolution);
        }
        else
        {
            CommandUtil.Execute(new PlayCardVOAudio(audioItemID, CardVOAudioType.AbilityResolution));
        }
    }

    /// <summary>Puts it to its place once, or each time as long as it is pinned to its target.</summary>
    public void Position(GlobalTransform place)
    {
        if (effect?.Object is var hit && hit.Exists() && (!hasPositioned || (pinToTarget.Exists() && pinToTarget.Pinned)))
        {
            hasPositioned = true;
            place.ApplyToTransform(hit.Transform);
        }
    }

    /// <summary>Counts as played from now on.</summary>
    public void Terminate()
    {
        effect ??= new EffectObject(null);
        effect.Destroy();
    }
}
