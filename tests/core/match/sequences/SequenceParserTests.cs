/*
 * Feeds messages to a SequenceParser one by one and writes the completed sequences as text. Each
 * word becomes a message in read, parse collects what Enqueue hands out, and describe writes it
 * with nested sequences in brackets and a dot for any other message.
 */
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.sequences;

namespace vrk.core.tests.match.sequences;

public sealed class SequenceParserTests
{
    /// <summary>
    /// Each case gets a new parser, but calls of parse within a case share it, so a second call
    /// goes on from the state the first one left.
    /// </summary>
    private readonly SequenceParser parser = new();

    /// <summary>"(A" begins a sequence and ")A" ends it; "A" is a message of that sequence, and "-" one of none.</summary>
    [Theory]
    [InlineData("(A A (B B )B A )A", "A[. B[.] .]")]
    [InlineData("- (A - )A", ". A[.]")]
    [InlineData("(A (B )B )A (A )A", "A[B[]] A[]")]
    public void Sequences_AreWholeWhenTheOutermostEnds(string told, string expected) => Assert.Equal(expected, parse(told));

    /// <summary>
    /// A message must belong to the innermost open sequence, and a stop must end that same one: in
    /// "(A (B )A" B is still open, so A cannot end yet.
    /// </summary>
    [Theory]
    [InlineData("A", "SequenceMessage received before StartSequence")]
    [InlineData("(A B", "SequenceMessage received before StartSequence")]
    [InlineData("(A (B )A", "Unexpected StopSequence")]
    [InlineData(")A", "StopSequence received but no sequences in progress.")]
    public void WhatCannotCome_ChangesNothing(string told, string fault)
    {
        Assert.StartsWith(fault, Assert.Throws<InvalidOperationException>(() => parse(told)).Message, StringComparison.Ordinal);
        // Finishes what was open before the fault. After "(A B" only A is open, and "- )A" gives
        // A[.] without a trace of the refused B. After "(A (B )A" both are still open. In the
        // other cases nothing is, so a lone message comes out at once.
        var rest = told.StartsWith("(A (B", StringComparison.Ordinal) ? ")B - )A" : told.StartsWith('(') ? "- )A" : "-";
        Assert.Equal(rest switch { "-" => ".", "- )A" => "A[.]", _ => "A[B[] .]" }, parse(rest));
    }

    private static string describe(SequenceElement element) =>
        element.Sequence is { } sequence ? $"{sequence.Name}[{string.Join(' ', sequence.Elements.Select(describe))}]" : ".";

    /// <summary>
    /// The letter is the first part of the GUID, so equal letters mean the same sequence.
    /// </summary>
    private static SequenceID idOf(char name) => new(new Guid(name, 0, 0, new byte[8]));

    private static SequenceMessage read(string word)
    {
        // The last character names the sequence and the rest after the first is its name; words
        // without a parenthesis make no use of the name.
        var (id, name) = (idOf(word[^1]), word[1..]);
        return word[0] switch
        {
            '(' => new SequenceMessage { SequenceID = id, Msg = new StartSequence { SequenceID = id, Name = name } },
            ')' => new SequenceMessage { SequenceID = id, Msg = new StopSequence { SequenceID = id, Name = name } },
            '-' => new SequenceMessage { Msg = new ActivePlayerSet() },
            _ => new SequenceMessage { SequenceID = id, Msg = new ActivePlayerSet() },
        };
    }

    private string parse(string told)
    {
        var whole = new List<string>();

        foreach (var word in told.Split(' '))
        {
            // True for a message outside any sequence or for the end of an outermost one. Inner
            // sequences come out only as elements of their outer one.
            if (parser.Enqueue(read(word), out var complete))
            {
                whole.Add(describe(complete.Value));
            }
        }

        return string.Join(' ', whole);
    }
}
