/*
 * Holds a settable quantity in memory; each Set marks it dirty, even with an equal number.
 */
namespace vantrel.ui.values;

public sealed class BasicQuantity(int quantity) : QuantityLookup
{
    private int quantity = quantity;

    public override int Quantity => quantity;

    public void Set(int newQuantity)
    {
        quantity = newQuantity;
        markDirty();
    }
}
