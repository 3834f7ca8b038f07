using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

/// <summary>Fields that the content loader or the container fills need no "= null!": the compiler need not warn that
/// their constructor leaves them empty.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FilledLater : DiagnosticSuppressor
{
    private static readonly SuppressionDescriptor Filled = new("QM0001", "CS8618", "Filled before the component wakes.");

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions => ImmutableArray.Create(Filled);

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var warning in context.ReportedDiagnostics)
            if (MemberAt(warning, context) is { } member && member.GetAttributes().Any(a => IsFilling(a.AttributeClass)))
                context.ReportSuppression(Suppression.Create(Filled, warning));
    }

    /// <summary>The warning stands at the member, or at the constructor and names the member elsewhere.</summary>
    private static ISymbol? MemberAt(Diagnostic warning, SuppressionAnalysisContext context)
    {
        foreach (var place in warning.AdditionalLocations.Prepend(warning.Location))
        {
            if (place.SourceTree is not { } tree)
                continue;
            var node = tree.GetRoot(context.CancellationToken).FindNode(place.SourceSpan);
            if (context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken) is IFieldSymbol or IPropertySymbol)
                return context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken);
        }
        return null;
    }

    private static bool IsFilling(INamedTypeSymbol? attribute)
    {
        for (var type = attribute; type != null; type = type.BaseType)
            if (type.Name is "AuthoredAttribute" or "InjectAttribute")
                return true;
        return false;
    }
}
