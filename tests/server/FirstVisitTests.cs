/*
 * Checks that each question starts with the name of a client message, and that Make yields no
 * text.
 */
using vantrel.server.conversations;

namespace vantrel.server.tests;

public sealed class FirstVisitTests
{
    [Fact]
    public void AllQuestionsAreAnswered()
    {
        Assert.All(FirstVisit.Questions.Split('\n'), question => Assert.Contains(Parts.Types<ClientMessage>(), type => type.Name == question.Split(' ')[0]));
        Assert.Equal("", string.Join('\n', FirstVisit.Make()));
    }
}
