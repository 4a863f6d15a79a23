/*
 * Checks that the factory picks, among the classes marked with flavors, the one that fits the
 * wanted flavors best, and passes the argument on to its constructor.
 */
using vrk.core.startup;

namespace vrk.core.tests.startup;

public sealed class FlavoredClassFactoryTests
{
    /// <summary>
    /// Sweet and sour fits both dishes, and the narrower one wins. A flavor that no dish knows,
    /// such as salty, does no harm beside sweet, but alone it gives null.
    /// </summary>
    [Theory]
    [InlineData("sweet sour", "SweetAndSour: sauce")]
    [InlineData("sweet salty", "Sweet: sauce")]
    [InlineData("salty", null)]
    public void Create_TakesTheMostSpecificClass(string flavors, string? expected) =>
        Assert.Equal(expected, FlavoredClassFactory.Create<Dish>(flavors.Split(' '), "sauce")?.ToString());

    internal abstract class Dish(string with)
    {
        public override string ToString() => $"{GetType().Name}: {with}";
    }

    [FlavoredClass("sweet")]
    internal sealed class Sweet(string with) : Dish(with);

    [FlavoredClass("sour", "sweet", "sour")]
    internal sealed class SweetAndSour(string with) : Dish(with);
}
