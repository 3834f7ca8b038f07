namespace Quillmoor.Scripts;

/// <summary>One position that somebody can be hired for.</summary>
public sealed class Crew
{
    [Authored]
    private string? _characterId;

    [Authored]
    private Sprite? _iconSprite;

    public int Price { get; private set; }
    public CurrencyType CurrencyType { get; private set; }

    /// <summary>For a minute of flight.</summary>
    public int Wage { get; private set; }
    public string CharacterId => _characterId ?? "";
    public Sprite? IconSprite => _iconSprite;

    public void SetCrewData(int price, int wage) => (Price, CurrencyType, Wage) = (price, CurrencyType.Soft, wage);
}

public sealed class CrewSavesData
{
    public int currentCrewMembersCount;

    /// <summary>Positions, in the order in which they were filled.</summary>
    public List<int> hiredMembersIndexList = [];
}

/// <summary>The staff of one facility. Nobody is ever dismissed.</summary>
public sealed class CrewData
{
    [Authored]
    private Crew[] _crews = [];

    [Authored]
    private int _availableFromStartCount;

    [Authored]
    private bool _hasCrewForSeparateInteractables;

    private CrewSavesData _saveData = new();

    /// <summary>With the position.</summary>
    public GameEvent<int> OnCrewHired { get; } = new();
    public Crew[] Crews => _crews;
    public bool IsHasCrew => _crews.Length > 0;
    public int MaxCrewMembersCount => _crews.Length;
    public int CurrentCrewMembersCount => _saveData.currentCrewMembersCount;
    public bool IsMaxMembersCount => CurrentCrewMembersCount >= MaxCrewMembersCount;
    public List<int> HiredMembersIndexList => _saveData.hiredMembersIndexList;

    /// <summary>Each works at a spot of their own.</summary>
    public bool HasCrewForSeparateInteractables => _hasCrewForSeparateInteractables;

    public Crew? GetCharacterDataByIndex(int index) => index >= 0 && index < _crews.Length ? _crews[index] : null;

    public Sprite? GetCrewIconSprite(int index) => GetCharacterDataByIndex(index)?.IconSprite;

    public bool IsCrewMemberHired(int id) => HiredMembersIndexList.Contains(id);

    public void AddCrewData(int crewPosition, int price, int wage) => GetCharacterDataByIndex(crewPosition)?.SetCrewData(price, wage);

    public void SetCrewSaves(CrewSavesData saveData) => _saveData = saveData;

    public void SetDefaultValues()
    {
        _saveData.currentCrewMembersCount = Math.Min(_availableFromStartCount, _crews.Length);
        _saveData.hiredMembersIndexList = [.. Enumerable.Range(0, CurrentCrewMembersCount)];
    }

    /// <summary>Nothing for a position that is filled or does not exist.</summary>
    public void HireCrewMember(int crewIndex)
    {
        if (IsMaxMembersCount || IsCrewMemberHired(crewIndex) || GetCharacterDataByIndex(crewIndex) == null)
            return;
        HiredMembersIndexList.Add(crewIndex);
        _saveData.currentCrewMembersCount++;
        OnCrewHired.Raise(crewIndex);
    }

    public void HireAllCrewMember()
    {
        for (int position = 0; position < _crews.Length; position++)
            HireCrewMember(position);
    }

    /// <summary>Of that position, filled or not; for -1, of all who are hired.</summary>
    public int GetFullWage(int crewIndex = -1)
    {
        if (GetCharacterDataByIndex(crewIndex) is { } one)
            return one.Wage;
        double sum = 0;
        foreach (int hired in HiredMembersIndexList)
            sum += GetCharacterDataByIndex(hired)?.Wage ?? 0;
        return (int)sum;
    }
}
