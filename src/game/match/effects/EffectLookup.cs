using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.loader;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.effects;

/// <summary>The effects that the client itself chooses, by keys such as "P1CardDeath".</summary>
public sealed class EffectLookup : Component
{
    [Authored]
    private List<EffectEntry> effects = [];

    /// <summary>Loaded with the scene, so that the first one to be seen doesn't hold the match up.</summary>
    private readonly Dictionary<string, SceneObject?> effectMap = [];

    /// <summary>The scene's one; null if there is none.</summary>
    public static EffectLookup? Get() => Finder.TryFind<EffectLookup>();

    /// <summary>Finds an effect of the scene; null if there is none for the key.</summary>
    public static SceneObject? Find(string key) => Get() is var lookup && lookup.Exists() ? lookup.GetEffectPrefab(key) : null;

    /// <summary>Null if there is no effect for the key.</summary>
    public SceneObject? GetEffectPrefab(string key) => effectMap.GetValueOrDefault(key);

    /// <summary>
    /// Begins all that is seen of a card's death: what belongs to its kind and to whoever controls it, and what the card itself or
    /// something around it adds.
    /// </summary>
    /// <param name="entity">Who dies.</param>
    /// <param name="sample">How everything is shown now. A card that isn't shown dies unseen.</param>
    public List<EffectObject> DeathEffectsForEntity(EntityComponent entity, Dictionary<DataComposition, VisibilityConfiguration> sample)
    {
        var card = entity.GetOne<CardTypeData>();
        var side = EntityUtil.ControlledBy(entity, Finder.FindOrThrow<AnimationMatchData>().Player1Entity) ? "P1" : "P2";
        var key = keyOf(entity, card, side);
        List<SceneObject> prefabs = [];
        add(key);
        add(side + entity.GetAttribute(VantrelAttributes.ReplacementDeathAnimation).Value);

        for (var place = entity; place is not null; place = place.Parent)
        {
            foreach (var name in place.GetAttribute(VantrelAttributes.AdditiveDeathAnimation).Value ?? [])
            {
                add(side + name);
            }
        }

        var manager = EffectManager.Get();

        if (!manager.Exists() || !sample.TryGetValue(entity.Composition!, out var shown))
        {
            return [];
        }

        var follows = key.EndsWith("LocationDeath", StringComparison.Ordinal);
        return prefabs.ConvertAll(prefab => manager.CreateEffect(entity.Composition!, prefab, shown, follows, trackRot: false));

        void add(string wanted)
        {
            if (GetEffectPrefab(wanted) is var prefab && prefab.Exists() && !prefabs.Contains(prefab))
            {
                prefabs.Add(prefab);
            }
        }
    }

    protected override void OnEnabled()
    {
        effectMap.Clear();

        foreach (var entry in effects)
        {
            effectMap.Add(entry.Key, Loader.Load<SceneObject>("GameEffects/" + entry.AssetName, this));
        }
    }

    private static string keyOf(EntityComponent entity, CardTypeData card, string side)
    {
        if (card.CardType == CardTypes.Item)
        {
            var isPlayers = EntityUtil.IsPlayer(entity.Parent);
            var isCursedRelic = card.HasSubtype(SubtypesUtil.CursedSubtype) && card.HasSubtype(SubtypesUtil.RelicSubtype);
            return isPlayers != isCursedRelic ? "PlayerItemDestroyed" : "ItemDestroyed";
        }

        return entity.TryGetOne(out CardTextLookup? text) && text.Keywords.HasKeyword("Flying") ? side + "FlyingCardDeath"
            : card.CardType == CardTypes.CardTypeA ? side + "LocationDeath"
            : side + "CardDeath";
    }

    public sealed class EffectEntry
    {
        [Authored]
        public string Key = "";

        /// <summary>The name of its file in "GameEffects".</summary>
        [Authored]
        public string AssetName = "";
    }
}
