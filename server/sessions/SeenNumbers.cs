namespace vantrel.server.sessions;

/// <summary>
/// The numbers of a client's latest requests. After a reconnect the client repeats those whose acknowledgement it missed.
/// </summary>
internal sealed class SeenNumbers
{
    private const int most = 1 << 16;

    private readonly HashSet<uint> numbers = [];
    private readonly Queue<uint> order = [];

    /// <summary>False if it was seen before.</summary>
    public bool Add(uint number)
    {
        if (!numbers.Add(number))
        {
            return false;
        }

        order.Enqueue(number);

        if (order.Count > most)
        {
            numbers.Remove(order.Dequeue());
        }

        return true;
    }
}
