using vantrel.cards.data;

namespace vantrel.cards.render;

/// <summary>Shows parts of a template for some types of cards only.</summary>
public sealed class ShowForCardType : VersionedSubscriber<CardTypeData>
{
    [Authored]
    private List<VisibilityConfig> Configs = [];

    protected override void dirtyUpdate()
    {
        var isRelic = Model!.HasSubtype(SubtypesUtil.AvatarSubtype) && Model.HasSubtype(SubtypesUtil.WeaponSubtype);

        foreach (var config in Configs)
        {
            config.Element.SetActive(
                Model.CardType is { } type && config.ShowFor.Contains(type) && (isRelic ? config.ShowForRelics : config.ShowForNonRelics)
                && !(config.HideForSubtype is { } hidden && Model.HasSubtype(hidden)));
        }
    }

    public sealed class VisibilityConfig
    {
        [Authored]
        public SceneObject Element = null!;

        [Authored]
        public List<CardTypes> ShowFor = [];

        /// <summary>Whether it also shows for weapons that belong to the player.</summary>
        [Authored]
        public bool ShowForRelics = true;

        /// <summary>Whether it shows for all others.</summary>
        [Authored]
        public bool ShowForNonRelics = true;

        /// <summary>Those of this subtype don't have it, whatever their type.</summary>
        [Authored]
        public string? HideForSubtype;
    }
}
