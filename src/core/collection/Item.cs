/*
 * Describes a single copy as the messages about gains and losses carry it. ZarnCollectionSource
 * counts it by its archetype and its tradable flag.
 */
using System.Globalization;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.ids;

namespace vrk.core.collection;

/// <summary>One copy that a player owns.</summary>
public sealed class Item
{
    [JsonName("itemID")]
    public ItemID? ItemID { get; init; }

    [JsonName("ownerID")]
    public AccountID? OwnerID { get; init; }

    /// <summary>
    /// Without it ZarnCollectionSource skips the copy, and no count changes.
    /// </summary>
    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeID { get; init; }

    [JsonName("lockID")]
    public LockID? LockID { get; init; }

    [JsonName("created")]
    public long Created { get; init; }

    /// <summary>
    /// Chooses which half of a CardCount the copy raises or lowers.
    /// </summary>
    [JsonName("isTradable")]
    public bool IsTradable { get; init; }

    [JsonName("name")]
    public string? Name { get; init; }

    [JsonName("invoiceID")]
    public Guid? InvoiceID { get; init; }

    [JsonName("attributes")]
    public ReadOnlyAttributes? Attributes { get; init; }

    /// <summary>
    /// The invariant culture keeps Created the same in logs on every device; null members leave an
    /// empty place.
    /// </summary>
    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"{GetType().Name}, ItemId: {ItemID}, OwnerId: {OwnerID}, ArchetypeId: {ArchetypeID}, LockId: {LockID}, Created: {Created}, IsTradable: {IsTradable}, Name: {Name}, InvoiceId: {InvoiceID}, Attributes: {Attributes}");
}
