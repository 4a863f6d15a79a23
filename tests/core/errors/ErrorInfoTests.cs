/*
 * Pins down how failures are represented, classified and logged. An ErrorInfo combines a code with
 * an exception, the logger writes those that failed, and the exception helpers search nested
 * exceptions for the cause that decides whether and how severely to log. The tests read the
 * results back from the log of a headless game, which is told to expect errors because most of
 * them are provoked here.
 */
using System.Net.Sockets;
using vrk.core.errors;
using vrk.testing;

namespace vrk.core.tests.errors;

public sealed class ErrorInfoTests : IDisposable
{
    private readonly HeadlessGame game = new() { ExpectsErrors = true };

    public void Dispose() => game.Dispose();

    [Fact]
    public void OnlyNoCodeAndNoException_IsSuccess()
    {
        var (first, second) = (new IOException("x"), new IOException("x"));

        Assert.True(ErrorInfo.NONE.Succeeded);
        Assert.True(new ErrorInfo { Exception = first }.Failed);
        Assert.True(((ErrorInfo)2110000).Failed);
        // Exceptions are compared by instance, so equal type and message do not make two infos
        // equal.
        Assert.NotEqual(new ErrorInfo { Exception = first }, new ErrorInfo { Exception = second });
        Assert.Equal("[ErrorInfo: Code=2110000]", ((ErrorInfo)2110000).ToString());
        Assert.Empty(game.Log);

        // The bare exception is converted to an ErrorInfo by the call itself. That conversion
        // fills in the code -1 and logs a warning, unlike the casts from int above, which left the
        // log empty.
        Assert.Equal(new ErrorInfo { Code = -1, Exception = first }, first);
        Assert.StartsWith("Warning: Implicit ErrorInfo casting used.", Assert.Single(game.Log));
    }

    /// <summary>
    /// Trailing zeros of the prefix leave those digits open, but the number of digits must agree:
    /// 2520026 belongs to 2520000, while 25200000, one digit longer, does not. The prefix 0 takes
    /// in even -3, and a negative prefix does not match its own code.
    /// </summary>
    [Theory]
    [InlineData(2520026, 2520000, true)]
    [InlineData(2510000, 2520000, false)]
    [InlineData(2520001, 2520001, true)]
    [InlineData(2520002, 2520001, false)]
    [InlineData(25200000, 2520000, false)]
    [InlineData(3700110, 3700100, true)]
    [InlineData(-3, 0, true)]
    [InlineData(-3, -3, false)]
    public void Prefix_StandsForAFamilyOfCodes(int code, int prefix, bool belongs) =>
        Assert.Equal(belongs, ErrorInfoUtil.HasPrefix(code, prefix));

    [Fact]
    public void UnhandledFailures_ReachTheLog()
    {
        var logger = new ErrorLogger();
        logger.Handle(ErrorInfo.NONE);
        logger.Handle(7);
        logger.Handle(new ErrorInfo { Exception = new IOException("full") });

        Assert.Equal(2, game.Log.Count);
        Assert.Equal("Error: Unhandled Error: [ErrorInfo: Code=7]", game.Log[0]);
        Assert.StartsWith("Error: Unhandled Exception: [ErrorInfo: Code=0, Exception=System.IO.IOException: full]\n", game.Log[1]);
    }

    /// <summary>The file stands for a disk without space, and the other failure has one of Windows' numbers for that.</summary>
    [Fact]
    public void FullDisk_IsToldFromOtherFailures()
    {
        // Writing to this Linux device fails for lack of space, so the test needs a system that
        // has it.
        Assert.True(ExceptionUtil.IsOutOfDiskError(Record.Exception(() => File.WriteAllText("/dev/full", "x"))));
        Assert.True(ExceptionUtil.IsOutOfDiskError(new IOException("", unchecked((int)0x80070070))));
        // An IOException alone is not enough, and neither is the bare number 39: here it comes
        // with a failure that has nothing to do with space.
        Assert.False(ExceptionUtil.IsOutOfDiskError(new IOException("directory not empty", 39)));
        Assert.False(ExceptionUtil.IsOutOfDiskError(null));
    }

    [Theory]
    [InlineData(SocketError.TimedOut, true, "Warning")]
    [InlineData(SocketError.TimedOut, false, "Error")]
    [InlineData(SocketError.ConnectionReset, false, "Warning")]
    [InlineData(SocketError.AccessDenied, true, "Error")]
    public void NetworkFailures_AreLoggedAsSeverelyAsTheyDeserve(SocketError error, bool asWarning, string level)
    {
        // The socket error lies two levels deep and must still be found. The flag matters for
        // TimedOut only: ConnectionReset stays a warning without it, and AccessDenied an error in
        // spite of it.
        ExceptionUtil.LogNetworkException(new AggregateException(new IOException("", new SocketException((int)error))), asWarning);

        var entry = Assert.Single(game.Log);
        Assert.StartsWith(level + ": ", entry);
        Assert.EndsWith("\nCode:" + error, entry);
    }

    [Fact]
    public void CollectedFailures_AreOneEntry_UnlessTheSocketWasClosed()
    {
        ExceptionUtil.LogNetworkException(new ObjectDisposedException("socket"), false);
        ExceptionUtil.LogNetworkException(new AggregateException(new ObjectDisposedException("socket")), false);
        Assert.Empty(game.Log);

        var inner = new AggregateException(new IOException("a", new InvalidDataException("b")), new FormatException("c"));
        ExceptionUtil.LogNetworkException(new AggregateException(inner), false);

        Assert.Contains("\n\nIOException: a\n\nInvalidDataException: b\n\nFormatException: c\n\n", Assert.Single(game.Log));
        Assert.NotNull(ExceptionUtil.GetInnerExceptionOfType<InvalidDataException>(inner));
        // The search follows the chain of InnerException, which for an AggregateException is its
        // first member. It therefore gets from a to b but never to c, the second member.
        Assert.Null(ExceptionUtil.GetInnerExceptionOfType<FormatException>(inner));
    }
}
