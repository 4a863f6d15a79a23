using System.Collections;
using vantrel.match.combat;
using vantrel.match.effects;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.commands;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.services;

namespace vantrel.match.end;

/// <summary>The portrait of a player who has lost breaks. It isn't seen again in this match.</summary>
public sealed class AnimateGameEndCommand(EntityComponent targetPlayer) : Command
{
    protected override IEnumerator execute()
    {
        Finder.FindOrThrow<CurrentMatch>().PlayedGameEndAnimation = true;

        if (EffectManager.Get() is var effects && effects.Exists()
            && EffectLookup.Find("PlayerDefeated") is var prefab && prefab.Exists()
            && Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation).TryGetValue(targetPlayer.Composition!, out var shown))
        {
            if (Finder.TryFind(out CameraShakeAnim? camera))
            {
                camera.AvatarDeath();
            }

            var end = effects.CreateEffect(targetPlayer.Composition!, prefab, shown, trackPos: false, trackRot: false);

            while (end.Blocking)
            {
                yield return null;
            }

            if (Finder.TryFind(out DeathPredictor? deaths))
            {
                deaths.PredictDeath(targetPlayer);
            }
        }
    }
}
