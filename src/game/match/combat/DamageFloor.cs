using vantrel.cards.data;

namespace vantrel.match.combat;

/// <summary>Shows by cracks how little health somebody has had so far. They don't heal.</summary>
public sealed class DamageFloor : VersionedSubscriber<CardStatsData>
{
    /// <summary>From here on there are cracks.</summary>
    [Authored]
    private int maxHealth = 25;

    /// <summary>Here there are all of them.</summary>
    [Authored]
    private int minHealth = 1;

    /// <summary>In the order in which they come.</summary>
    [Authored]
    private List<SceneObject> cracks = [];

    private int lowestHealth = int.MaxValue;

    protected override void modelChanged() => lowestHealth = int.MaxValue;

    protected override void dirtyUpdate()
    {
        var health = Model!.Health ?? 0;

        if (health >= lowestHealth)
        {
            return;
        }

        lowestHealth = health;
        var damage = 1 - Math.Clamp((health - minHealth) / (float)(maxHealth - minHealth), 0, 1);

        for (var i = 0; i < cracks.Count; i++)
        {
            cracks[i].SetActive(damage * cracks.Count >= i + 0.75f);
        }
    }
}
