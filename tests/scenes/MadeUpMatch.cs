using vantrel.match;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.scenes;

/// <summary>Puts things into a match without a server. They are what their attributes say.</summary>
public static class MadeUpMatch
{
    /// <summary>Lets the player see a match to which all is still to be added.</summary>
    public static VantrelEntities Begin(this AnimationMatchData match)
    {
        var current = match.Object.GetComponent<CurrentMatch>();
        return (current.Exists() ? current : match.Object.AddComponent<CurrentMatch>()).AnimationEntities = new VantrelEntities();
    }

    /// <summary>Adds a card that the player knows.</summary>
    /// <param name="match">The match.</param>
    /// <param name="parent">Where it lies or what it is attached to.</param>
    /// <param name="attributes">What else there is of it.</param>
    public static EntityComponent AddCard(this VantrelEntities match, EntityComponent? parent, params BaseAttribute[] attributes)
    {
        var card = match.Add(parent, EntityUtil.PlaymatCard, attributes);
        EntityData.AddCard(card);
        return card;
    }

    public static EntityComponent AddAbility(this VantrelEntities match, EntityComponent card, params BaseAttribute[] attributes)
    {
        var ability = match.Add(card, EntityUtil.AbilityEntity, attributes);
        EntityData.AddAbility(ability);
        card.Children.MarkDirty();
        return ability;
    }

    /// <summary>Adds anything else, such as a pile.</summary>
    /// <param name="match">The match.</param>
    /// <param name="parent">What it belongs to.</param>
    /// <param name="kind">What the server calls things of its kind.</param>
    /// <param name="attributes">What else there is of it.</param>
    public static EntityComponent Add(this VantrelEntities match, EntityComponent? parent, string kind, params BaseAttribute[] attributes)
    {
        var entity = new EntityComponent(new EntityID(Guid.NewGuid()), new MutableAttributes(attributes))
        {
            EntityName = kind, Introduced = true, Parent = parent,
        };
        EntityData.Compose(entity, match.Player1, match.Player2);
        match.All.Add(entity.EntityID, entity);
        parent?.Children.Add(entity);
        return entity;
    }
}
