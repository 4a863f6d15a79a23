using vantrel.server.conversations.featureSwitches;

namespace vantrel.server.economy.products;

/// <summary>Says what of one kind is sold, for how much and what then happens. Writing the class is all it takes to sell more.</summary>
internal abstract class ProductKind
{
    /// <summary>In the stall's order.</summary>
    public static readonly ProductKind[] All = [.. Parts.Find<ProductKind>().OrderBy(kind => kind.Place)];

    /// <summary>Kinds with a low number lie in front.</summary>
    public abstract int Place { get; }

    /// <summary>Where it lies in the store; null if it is sold elsewhere.</summary>
    public virtual (string Section, string Category)? Category => null;

    /// <summary>The part of the game with which it is closed, as <see cref="Features"/> knows it; null if something else decides that.</summary>
    public virtual string? Part => "Store";

    /// <summary>May depend on the content and on what is in the customer's collection: clients hear of new prices when these change.</summary>
    public abstract IEnumerable<Product> For(Customer customer);
}
