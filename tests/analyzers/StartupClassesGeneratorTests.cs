/*
 * Checks which classes StartupClassesGenerator lists for registration at startup. Each case
 * compiles a snippet against the library below and compares the listed names, in order, joined by
 * commas.
 */
using Xunit;

namespace vrk.analyzers.tests;

public sealed class StartupClassesGeneratorTests
{
    /// <summary>
    /// The marker works along two routes: through a marked base class such as Rule, or through an
    /// attribute whose class is marked, such as Message and, by inheritance, Effect.
    /// </summary>
    private const string library = """
        namespace vrk.core.startup
        {
            public class RegisteredAtStartupAttribute : System.Attribute;

            public static class StartupClasses
            {
                public static void Add(System.Func<System.Type[]> classes) { }
            }
        }

        [vrk.core.startup.RegisteredAtStartup]
        public abstract class Rule;

        [vrk.core.startup.RegisteredAtStartup]
        public class MessageAttribute : System.Attribute;

        public sealed class EffectAttribute : MessageAttribute;

        [Message]
        public abstract class Event;
        """;

    /// <summary>
    /// Abstract classes are passed over but their descendants count, and an attribute on a
    /// constructor is enough to list its class. The last case lists nothing: B is private inside A,
    /// C is generic and D lies within it, E is itself an attribute, and F has no mark.
    /// </summary>
    [Theory]
    [InlineData("class A : Rule;", "A")]
    [InlineData("abstract class A : Event; class B : A; class C : B;", "B, C")]
    [InlineData("[Effect] record A;", "A")]
    [InlineData("namespace x { class A { [Message] internal A() { } public class B : Event; } }", "x.A, x.A.B")]
    [InlineData("partial class A : Event; partial class A { void Run() { } }", "A")]
    [InlineData("class A { class B : Event; } class C<T> : Event { class D : Event; } sealed class E : MessageAttribute; class F;", "")]
    public void MarkedClasses_AreListed(string code, string expected) =>
        Assert.Equal(expected, string.Join(", ", Compiler.Generate(new StartupClassesGenerator(), code, library)));
}
