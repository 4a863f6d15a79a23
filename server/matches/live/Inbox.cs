using System.Threading.Channels;
using vantrel.server.sessions;

namespace vantrel.server.matches.live;

/// <summary>What a match has yet to hear, in the order in which it was said.</summary>
internal sealed class Inbox
{
    /// <summary>
    /// Of each player. After a broken line all comes at once that they have looked at and chosen meanwhile, but hardly ever so much, and the other
    /// player must not wait for more.
    /// </summary>
    private const int most = 1000;

    private readonly Channel<Letter> letters = Channel.CreateUnbounded<Letter>();
    private readonly int[] waiting = new int[2];

    public bool IsEmpty => !letters.Reader.TryPeek(out _);

    /// <returns>False if too many of the same player's wait already.</returns>
    public bool Add(Letter letter)
    {
        if (letter.Seat is { } seat && Interlocked.Increment(ref waiting[seat]) > most)
        {
            Interlocked.Decrement(ref waiting[seat]);
            return false;
        }

        if (!letters.Writer.TryWrite(letter))
        {
            answerLate(letter);
        }

        return true;
    }

    /// <summary>Nobody reads it any more. Whoever waits for an answer hears that, now or when they write.</summary>
    public void Close()
    {
        letters.Writer.TryComplete();

        while (letters.Reader.TryRead(out var letter))
        {
            answerLate(letter);
        }
    }

    /// <summary>The next one, if there is any.</summary>
    public Letter? Take()
    {
        if (!letters.Reader.TryRead(out var letter))
        {
            return null;
        }

        forget(letter);
        return letter;
    }

    public async Task Wait(CancellationToken stop) => await letters.Reader.WaitToReadAsync(stop);

    private void answerLate(Letter letter)
    {
        forget(letter);
        letter.TooLate?.Invoke();
    }

    private void forget(Letter letter)
    {
        if (letter.Seat is { } seat)
        {
            Interlocked.Decrement(ref waiting[seat]);
        }
    }
}

/// <summary>Something to be done in a match.</summary>
/// <param name="From">Whose client wants it, and in which seat; none for what the server does by itself.</param>
/// <param name="TooLate">What happens instead if the match is over by then.</param>
internal sealed record Letter(Action Deed, Session? From = null, int? Seat = null, Action? TooLate = null);
