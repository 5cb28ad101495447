using System.Runtime.CompilerServices;
using Xunit;
using Xunit.Sdk;
using Xunit.v3;
using Zanpari.Engine;

namespace Zanpari.View.Tests;

/// <summary>In place of [Fact]: runs a test of screens once in Chinese and once in English.</summary>
[XunitTestCaseDiscoverer(typeof(Discoverer))]
public sealed class BothLanguagesAttribute([CallerFilePath] string? file = null, [CallerLineNumber] int line = -1)
    : FactAttribute(file, line)
{
    private const string Trait = "language";

    /// <summary>The language that the running test starts in. Without the attribute it is Chinese.</summary>
    public static SystemLanguage Current => TestContext.Current.TestCase?.Traits.GetValueOrDefault(Trait)?.Contains("en") == true
        ? SystemLanguage.English
        : SystemLanguage.ChineseSimplified;

    public sealed class Discoverer : IXunitTestCaseDiscoverer
    {
        public ValueTask<IReadOnlyCollection<IXunitTestCase>> Discover(
            ITestFrameworkDiscoveryOptions options, IXunitTestMethod method, IFactAttribute fact)
        {
            var test = TestIntrospectionHelper.GetTestCaseDetails(options, method, fact);
            return new([In("zh"), In("en")]);

            XunitTestCase In(string language) => new(
                test.ResolvedTestMethod, $"{test.TestCaseDisplayName} ({language})", test.UniqueID + language, test.Explicit,
                skipReason: test.SkipReason, traits: new() { [Trait] = [language] });
        }
    }
}
