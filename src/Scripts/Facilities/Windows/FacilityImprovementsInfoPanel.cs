/*
 * Lists what a part gives now and after its next rank, one row for each group of advantages, with
 * the energy the rank takes. UpdateValues drops the advantages whose values are zero and turns on
 * the rows that still have one. Each row then reads its two values from the part and writes them
 * as text, while the energy row works out its own amount and takes only its colour from the
 * caller.
 */
namespace Quillmoor.Scripts;

using System.Globalization;
using Quillmoor.Scripts.Common;

/// <summary>What a part does now and with its next rank, and the energy which that takes.</summary>
public sealed class FacilityImprovementsInfoPanel : Component
{
    [Authored]
    private FacilityImprovementsInfoElement _incomeElement,
        _processingTimeElement,
        _processingQuantityElement,
        _energyElement;

    [Authored]
    private FacilityRequirementsElement _requiredEnergyElement;

    public void UpdateValues(FacilityUpgradable part, bool energyFits)
    {
        var shown = part.GetAdvantagesList().FindAll(kind => !part.UpgradeAdvantageHasZeroValues(kind));
        Show(_incomeElement, eFacilityAdvantage.IdleIncome, eFacilityAdvantage.GenerationRate);
        Show(_processingTimeElement, eFacilityAdvantage.ProcessingTime);
        Show(_processingQuantityElement, eFacilityAdvantage.ProcessingQuantity);
        Show(_energyElement, eFacilityAdvantage.EnergyGeneratorBonus);
        _requiredEnergyElement.Show(part, energyFits);

        // Income and generation rate share a row. If a part has both, the one that comes first in
        // its own list of advantages is shown, whatever the order of kinds here.
        void Show(FacilityImprovementsInfoElement row, params eFacilityAdvantage[] kinds)
        {
            // Exists guards Find, which would return the enum's default value when nothing
            // matches.
            if (row.Object.IsActive = shown.Exists(kinds.Contains))
                row.Show(part, shown.Find(kinds.Contains));
        }
    }
}

/// <summary>One advantage, now and next.</summary>
public sealed class FacilityImprovementsInfoElement : Component
{
    [Authored]
    private Label _currentValueText,
        _newValueText;

    [Authored]
    private SceneObject _arrowGO;

    public void Show(FacilityUpgradable part, eFacilityAdvantage advantage)
    {
        // Below 1000, Written rounds halves away from zero and drops trailing zeros: 2.345 becomes
        // 2.35 and 2.50 becomes 2.5.
        _currentValueText.Text = Written(part.GetUpgradeAdvantage(advantage));
        _newValueText.Text = Written(part.GetUpgradeAdvantage(advantage, 1));
        // Compares the written texts, not the numbers: 1.001 and 1.004 are both written as 1, so
        // no arrow points to a change that cannot be seen.
        _arrowGO.IsActive = _newValueText.Object.IsActive = !part.IsMaxRank && _newValueText.Text != _currentValueText.Text;
    }

    /// <summary>Large amounts are shortened as everywhere, or they would not fit.</summary>
    private static string Written(float value) =>
        value >= 1000
            ? value.ToIdleFormat(2, 1)
            : Math.Round((decimal)value, 2, MidpointRounding.AwayFromZero).ToString("0.##", CultureInfo.InvariantCulture);
}

/// <summary>The energy that the next rank takes; red when the generators have none to spare.</summary>
public sealed class FacilityRequirementsElement : Component
{
    [Authored]
    private Label _currentValueText;

    [Authored]
    private Color _lackColor;

    public void Show(FacilityUpgradable part, bool fits)
    {
        float more = FacilityOrders.EnergyOfNextRank(part);
        // Hidden when the next rank takes no more energy, or when there is no next rank.
        Object.IsActive = more > 0 && !part.IsMaxRank;
        (_currentValueText.Text, _currentValueText.Color) = (more.ToIdleFormat(2, 1), fits ? Color.White : _lackColor);
    }
}
