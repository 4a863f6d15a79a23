namespace vantrel.match.effects.conditions;

/// <summary>Whom a condition asks about, beginning with the card or player itself.</summary>
[Flags]
public enum EntityRelation
{
    Self = 1,
    Parent = 2,

    /// <summary>Cards that are attached to it.</summary>
    CardAttachments = 4,
    Abilities = 8,
}
