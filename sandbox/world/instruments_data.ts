/**
 * What can be traded: invented companies, one to a line with ticker, price and name. A heading names the market,
 * the exchange, the currency, the kind and the sector of the lines below it.
 */
export const instrumentLines = `
# GTN XNAS USD Stock Technology
QVTA 412.60 Quvanta Systems
NLUM 187.35 Nolumen
ORBX 96.20 Orbixa Software
SYLK 64.85 Sylkway Networks
TRNQ 233.10 Tranquil Devices
VEXL 58.40 Vexel Semiconductor
HDRA 141.75 Hydrastack
PXLN 37.90 Pixelon Imaging
CDNZ 275.05 Cadenza Cloud
ZYNE 22.65 Zynetrix
KBLT 119.30 Cobaltline Data
MRDN 84.15 Meridian Robotics
ALTQ 310.80 Altiq Quantum
FLXN 45.70 Flexion Circuits
SNDR 71.25 Sundarray
TLSM 162.40 Talisman Security

# GTN XNYS USD Stock Healthcare
ASCL 208.45 Asclera Health
BIOV 33.60 Biovanti
CRDX 91.85 Cordex Medical
GNLY 57.20 Genalyra
HLXA 126.95 Helixa Therapeutics
LMNR 74.10 Luminar Diagnostics
NVRA 18.35 Novaria Pharma
ORTH 143.50 Orthalis
PLMN 66.75 Pulmonary Devices Group
SRNX 239.90 Serenix
VTLA 88.05 Vitalba
ZMED 41.30 Zenmed Supplies

# GTN XNYS USD Stock Financials
ALBR 53.85 Albrook Bank
CRWT 172.20 Crownwater Capital
DLMR 39.45 Delmore Insurance
FRTH 128.60 Fortholm Group
GLDB 61.15 Goldbrook Savings
HRBT 94.70 Harbortrust
LNDX 27.80 Lendaxis
MNTG 215.35 Montague Asset Management
NRTB 48.90 Northbridge Mutual
PAYV 156.25 Payvessel
QUBL 34.05 Quble Finance
STLG 83.60 Sterlinghouse

# GTN XNYS USD Stock Energy
ALDR 84.20 Aldermont Energy
BLZN 29.75 Blazon Oilfield
CRSD 112.40 Crestdale Petroleum
GRNV 46.55 Greenvolta
HDRN 17.90 Hydronia
MSTR 68.35 Mistralwind
NTHG 95.80 Northgate Pipelines
PTRX 137.25 Petrax Resources
SOLR 52.10 Solareth
TRBN 74.65 Turbena Power
URAX 38.20 Uraxis
WVLN 24.45 Waveline Hydro

# GTN XNYS USD Stock Consumer
AMBR 61.90 Amberleaf Foods
BRWN 35.45 Brownwell Bakeries
CLRA 148.70 Claravelle
DVNT 79.25 Davenport Stores
ELMW 43.15 Elmwood Home
FNCY 26.60 Fancourt Toys
GRCR 92.35 Grocerity
HVST 54.80 Harvestone
JNPR 117.05 Juniper & Vale
KTLN 31.50 Kettlane Coffee
LMDR 205.60 Lemonade Row
MVLA 68.95 Marvella Cosmetics
ORCH 47.30 Orchardman
PRLN 83.75 Pearline
RVRA 132.40 Riviera Resorts
TSTE 22.85 Tastemaker Brands
VLVT 59.10 Velvette Apparel
WLDW 76.55 Wildwater Drinks

# GTN XNYS USD Stock Industrials
ARCW 163.20 Archway Engineering
BLTX 49.65 Boltex
CRGO 87.40 Cargonaut
DRLL 34.95 Drillmark
ENGR 121.80 Engravia Tools
FRGT 58.25 Freightwell
GRDR 93.10 Girderline
HNGR 214.75 Hangarwest Aviation
IRNB 42.60 Ironbay Shipyards
MCHN 76.35 Machinova
RLWY 139.50 Railwayfare
STLM 65.85 Steelmere
TRCT 108.15 Tractoria
WRKS 27.40 Workshire

# GTN XNYS USD Stock Materials
AGTE 51.70 Agate Mining
ALUM 33.25 Alumbra
CHMX 89.60 Chemaxis
CPRX 44.85 Copperax
FRST 62.40 Forestal Paper
GLSS 28.15 Glassworth
LTHM 73.90 Lithmore
MRBL 37.55 Marblestone
NCKL 96.20 Nickelby
SLTZ 55.05 Saltzman Minerals

# GTN XNYS USD Stock Telecom
ANTN 47.80 Antenova
BRDC 31.35 Broadcastle
FBRL 64.50 Fiberlake
MDIA 118.90 Mediarch
NWSR 22.10 Newsriver
PHNX 85.65 Phonexus
SGNL 39.25 Signalpath
STRM 176.40 Streamhollow
WVBD 53.95 Waveband Mobile

# GTN XNYS USD Stock Real Estate
BRCK 42.35 Brickhaven Homes
CTYS 88.70 Cityscape Offices
DTCN 131.15 Datacentral Properties
HTLS 56.90 Hotelier Trust
LOGP 74.25 Logistica Parks
MALL 19.80 Mallworth
RSDN 63.45 Residentia
STRG 97.60 Storagewell

# GTN XNYS USD Stock Utilities
AQUA 58.15 Aquaduct
ELCT 81.40 Electrica Valley
GRDN 46.75 Gridnorth
HEAT 29.90 Heatherton
LGHT 67.25 Lightmere
PWRS 104.60 Powershire

# GTN XNAS USD ETF Funds
WLDX 118.45 World Shares Index Fund
USLX 486.30 US Large Companies Fund
USSX 203.75 US Small Companies Fund
EURX 61.20 European Shares Fund
ASPX 74.85 Asia Pacific Fund
EMKX 42.60 Emerging Markets Fund
TCHX 214.95 Technology Leaders Fund
HLTX 139.40 Healthcare Fund
FINX 47.15 Banks and Insurers Fund
ENRX 88.70 Energy Fund
GRNX 25.35 Clean Energy Fund
DVDX 126.80 Dividend Growers Fund
LOWX 83.25 Low Volatility Fund
GLDX 231.60 Gold Fund
SLVX 28.45 Silver Fund
CMDX 22.90 Commodities Fund
TRSX 94.15 US Treasuries Fund
CRPX 107.50 Corporate Bonds Fund
HYLX 78.35 High Yield Bonds Fund
INFX 109.20 Inflation-Linked Bonds Fund
RLEX 91.65 Real Estate Fund
WTRX 65.80 Water Fund
RBTX 54.25 Robotics Fund
CBRX 37.70 Cybersecurity Fund

# GTN XNYS USD Bond Bonds
QV31 99.40 Quvanta Systems 4.1% 2031
AS31 101.85 Asclera Health 4.8% 2031
CR32 98.75 Crownwater Capital 5.2% 2032
PX33 96.20 Petrax Resources 5.6% 2033
HN30 102.35 Hangarwest Aviation 6.1% 2030
MD30 100.15 Mediarch 4.4% 2030
GB32 95.60 Greenvolta 5.9% 2032
LP31 99.05 Logistica Parks 5.3% 2031
TR35 93.45 US Treasury 3.9% 2035
TR31 100.60 US Treasury 4.2% 2031

# OTC XARM AMD Bond Bonds
AM30 101.20 Armenia 9.25% 2030
AM33 103.75 Armenia 9.6% 2033
AM36 98.40 Armenia 9.0% 2036
YR31 100.35 Yerevan City 10.1% 2031
ARLB 99.80 Ararat Leasing 11.5% 2030
SVNB 101.65 Sevan Bank 10.75% 2031
DLJB 97.90 Dilijan Development 12.0% 2032

# OTC XARM AMD Stock Financials
SVBK 1840.00 Sevan Bank
ARLS 965.00 Ararat Leasing

# OTC XARM AMD Stock Materials
GRNI 3120.00 Garni Cement

# MOEX MISX RUB Stock Energy
SVPT 612.40 Severny Transport
BLGZ 184.35 Baikalgaz
UREN 2475.00 Urenergo
TYGN 93.72 Taiga Petroleum

# MOEX MISX RUB Stock Financials
VLBK 287.55 Volgadom Bank
NDZH 1326.00 Nadezhno Insurance
STLC 164.90 Stolichny Credit

# MOEX MISX RUB Stock Materials
MGNT 4215.00 Magnitny Ridge
UGSK 58.66 Razrez Coal
ALMZ 73.14 Almazny Krai
LESP 742.60 Lesny Timber

# MOEX MISX RUB Stock Consumer
YARM 518.30 Yarmarka Stores
POLE 1093.00 Polevod Farms
SLDK 96.45 Sladko Foods

# MOEX MISX RUB Stock Telecom
SVYZ 238.15 Svyazprom
ETHR 1687.50 Efir Media

# MOEX MISX RUB Bond Bonds
OF30 94.35 Russia 7.1% 2030
OF35 88.20 Russia 7.7% 2035
VB30 97.60 Volgadom Bank 12.4% 2030
SP31 95.10 Severny Transport 11.9% 2031

# FORTS RTSX RUB Future Futures
SIDE 92350.00 US Dollar in Roubles
GDDE 2648.50 Gold
BRDE 74.32 Oil
MXDE 284125.00 Exchange Index
`;
