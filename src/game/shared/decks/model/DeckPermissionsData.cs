/*
 * Turns four prohibitions into permissions: only an explicit true forbids, so a deck on which an
 * attribute is null or false allows the act.
 */
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.decks.model;

/// <summary>What the player may do with a deck.</summary>
public sealed class DeckPermissionsData(ReadOnlyAttributes attributes) : VersionedDataComponent
{
    private readonly Attribute<bool?> cannotClone = attributes.GetAttribute(VantrelAttributes.CannotCloneDeck);
    private readonly Attribute<bool?> cannotDelete = attributes.GetAttribute(VantrelAttributes.CannotDeleteDeck);
    private readonly Attribute<bool?> cannotEdit = attributes.GetAttribute(VantrelAttributes.CannotEditDeck);
    private readonly Attribute<bool?> cannotRename = attributes.GetAttribute(VantrelAttributes.CannotRenameDeck);

    public bool AllowClone => cannotClone.Value != true;

    public bool AllowDelete => cannotDelete.Value != true;

    public bool AllowEdit => cannotEdit.Value != true;

    public bool AllowRename => cannotRename.Value != true;

    /// <summary>
    /// The permissions are read from the attributes each time, so the versions of all four must be
    /// in the sum for a change to be noticed.
    /// </summary>
    public override ulong Version => base.Version + cannotClone.Version + cannotDelete.Version + cannotEdit.Version + cannotRename.Version;
}
