namespace vantrel.testing;

/// <summary>A message of the server is missing or wrong, or the client has misunderstood one.</summary>
public sealed class MatchDifferenceException(string message) : Exception(message)
{
    /// <param name="known">As <see cref="MatchDescription"/> has it.</param>
    /// <param name="told">The same from elsewhere.</param>
    /// <param name="fault">What it means if they differ.</param>
    /// <param name="record">To see the match again.</param>
    public static void ThrowUnlessSame(string[] known, string[] told, string fault, string record)
    {
        if (!known.SequenceEqual(told))
        {
            throw new MatchDifferenceException(string.Join(
                '\n',
                [
                    fault,
                    .. known.Except(told).Select(line => $"- {line}"),
                    .. told.Except(known).Select(line => $"+ {line}"),
                    record,
                ]));
        }
    }
}
