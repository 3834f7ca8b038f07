namespace Quillmoor.Scripts;

/// <summary>The numbers by which saves know the airports. There never was a 2.</summary>
public static class AirportID
{
    public const int NA_LOS_ANGELES = 0;
    public const int NA_PHEONIX = 1;
    public const int NA_DENVER = 3;
    public const int NA_CHICAGO = 4;
    public const int NA_MIAMI = 5;
    public const int NA_NEW_YORK = 6;
    public const int NA_VANCOUVER = 7;
    public const int NA_MEMPHIS = 8;
    public const int NA_MONTREAL = 9;
    public const int NA_WINNIPEG = 10;
    public const int NA_HOUSTON = 11;
    public const int NA_SAN_FRANCISCO = 12;
}
