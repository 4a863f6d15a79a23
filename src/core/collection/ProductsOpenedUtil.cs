namespace vrk.core.collection;

public static class ProductsOpenedUtil
{
    /// <summary>Whether the player no longer owns the opened products.</summary>
    public static bool GetDecrementItemCount(this ProductsOpened message) =>
        message.AdditionalData?.GetValueOrDefault("DecrementItemCount") is not false;
}
